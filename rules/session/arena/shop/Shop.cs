namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

// PENDING(heroes): comes with the shop's offers.
public sealed class Shop;

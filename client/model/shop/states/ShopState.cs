namespace Brassfold.Cinderlot.Model.Fsm.Shop;

// PENDING(trade): replace this whole file
public sealed class ShopState : DefaultState;

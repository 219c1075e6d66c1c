namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class ShopRealReceiver() : FileReceiver<ShopRealTable>("ShopReal.csv");

/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ShopLibrarianReceiver() : FileReceiver<ShopLibrarianTable>("ShopLibrarian.csv");

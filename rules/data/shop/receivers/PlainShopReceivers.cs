namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class ShopRealReceiver() : FileReceiver<ShopRealTable>("ShopReal.csv");

/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ShopLibrarianReceiver() : FileReceiver<ShopLibrarianTable>("ShopLibrarian.csv");

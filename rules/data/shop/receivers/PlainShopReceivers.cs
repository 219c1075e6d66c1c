namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class ShopRealReceiver() : FileReceiver<ShopRealTable>("ShopReal.csv");

/// <summary>Reads the offers of the librarian.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ShopLibrarianReceiver() : FileReceiver<ShopLibrarianTable>("ShopLibrarian.csv");

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class ShopRealReceiver() : FileReceiver<ShopRealTable>("ShopReal.csv");

/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ShopLibrarianReceiver() : FileReceiver<ShopLibrarianTable>("ShopLibrarian.csv");

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class ShopBarOffersReceiver() : FileReceiver<ShopBarOffersTable>("ShopBarOffers.csv");

public sealed class ShopCraftMaterialsReceiver() : FileReceiver<ShopCraftMaterialsTable>("ShopCraftMaterials.csv");

public sealed class ShopMiscTableReceiver() : FileReceiver<ShopMiscTable>("ShopMisc.csv");

public sealed class ShopRealReceiver() : FileReceiver<ShopRealTable>("ShopReal.csv");

public sealed class ShopSpecialOffersContentReceiver() : FileReceiver<ShopSpecialOffersContentTable>("ShopSpecialOffersContent.csv");

public sealed class ShopLibrarianReceiver() : FileReceiver<ShopLibrarianTable>("ShopLibrarian.csv");

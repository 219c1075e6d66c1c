using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of offers and validates them by creating their contents as the shop does.</summary>
public abstract class GoodsReceiver<T>(
    string fileName, Func<T, Player, ModelServices, OfferContent> makeGoods, string keyColumn = nameof(IGenericContent.ItemKey))
    : FileReceiver<T>(fileName)
    where T : BaseItem, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        if (TestCustomer.Find(stuff) is not { } customer) return;

        foreach (T row in Items)
            TryBuild(row.At(keyColumn), () => (makeGoods(row, customer.Player, customer.Services) as DrawingOfferContent)?.RequireDesign());
    }
}

public sealed class ShopBarOffersReceiver() : GoodsReceiver<ShopBarOffersTable>("ShopBarOffers.csv", OfferContentFactory.Create);

public sealed class ShopMiscTableReceiver() : GoodsReceiver<ShopMiscTable>("ShopMisc.csv", OfferContentFactory.Create);

public sealed class ShopSpecialOffersContentReceiver()
    : GoodsReceiver<ShopSpecialOffersContentTable>("ShopSpecialOffersContent.csv", OfferContentFactory.Create);

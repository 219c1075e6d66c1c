using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the offers of talismans and checks that the talismans exist.</summary>
public sealed class ShopTalismanOffersReceiver()
    : GoodsReceiver<ShopTalismanOffersMap>("ShopTalismanOffers.csv", OfferContentFactory.Create, nameof(ShopTalismanOffersMap.TalismanKey))
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (ShopTalismanOffersMap row in Items)
            ValidationHelper.ValidateWorkshopLevel(row.ForgeUnlockLevel, row.At(nameof(row.ForgeUnlockLevel)), stuff, AddBuildError);

        ShopTalismanOffersMap[] unknown = [.. Items.Where(row => !stuff.Get<TalismanKeys>().Has(row.TalismanKey))];
        if (unknown is not [var first, ..]) return;

        string keys = string.Join(", ", unknown.Select(row => row.TalismanKey).Distinct());
        AddError(first.At(nameof(first.TalismanKey)), $"Talismans not found in TalismanKeys: {keys}");
    }
}

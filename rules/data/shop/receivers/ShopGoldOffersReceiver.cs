namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the offers of chests and checks that the chests exist.</summary>
public sealed class ShopGoldOffersReceiver() : FileReceiver<ShopGoldOffers>("ShopGoldOffers.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ShopGoldOffers row in Items.Where(row => !stuff.Get<ChestKey>().Has(row.ItemKey)))
            AddError(row.At(nameof(row.ItemKey)), $"No one chest with key {row.ItemKey} for table ShopGoldOffers");
    }
}

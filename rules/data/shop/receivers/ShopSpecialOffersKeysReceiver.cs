namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the special offers, of which the daily ones need daily content.</summary>
public sealed class ShopSpecialOffersKeysReceiver() : FileReceiver<ShopSpecialOffersKeys>("ShopSpecialOffersKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (ShopSpecialOffersKeys row in Items.Where(row => row.DailyOffer && !stuff.Get<ShopOfferDaily>().Has(row.ContentKey)))
            AddError(row.At(nameof(row.ContentKey)), $"No one reward in ShopOfferDaily for offer {row.Key}");
    }
}

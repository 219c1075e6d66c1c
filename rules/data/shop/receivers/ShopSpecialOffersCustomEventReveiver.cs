using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the conditions of special offers and reports the first one that the shop cannot use.</summary>
public sealed class ShopSpecialOffersCustomEventReveiver()
    : FileReceiver<ShopSpecialOffersCustomEventMap>("ShopSpecialOffersCustomEvents.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        try
        {
            OfferFactory.ValidateShopSpecialOffersCustomEvents(stuff);
        }
        catch (Exception error) when (error is KeyNotFoundException or NotSupportedException or FormatException or ArgumentException)
        {
            AddError(error.Message);
        }
    }
}

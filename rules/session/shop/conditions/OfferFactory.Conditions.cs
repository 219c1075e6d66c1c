using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

public static partial class OfferFactory
{
    /// <summary>Fails at the first condition of a special offer that could not be built for a player.</summary>
    public static void ValidateShopSpecialOffersCustomEvents(IStuff stuff)
    {
        ArgumentNullException.ThrowIfNull(stuff);
        foreach (ShopSpecialOffersCustomEventMap row in stuff.Get<ShopSpecialOffersCustomEventMap>())
            SpecialOfferCondition.Read(row, stuff);
    }
}

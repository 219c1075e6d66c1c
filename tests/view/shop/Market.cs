using Brassfold.Cinderlot.Model.Shop;

namespace Cinderlot.Client.View.Tests.Shop;

/// <summary>Goes shopping in the town.</summary>
internal static class Market
{
    /// <summary>Pays for refills until the shelf for coins has such an offer.</summary>
    public static ICommonOffer Stock(this TestClient game, Func<ICommonOffer, bool> wanted)
    {
        IShopModel shop = game.Get<IShopModel>();
        for (int refills = 0; refills < 60 && !shop.SoftCommonOffers.Any(wanted); refills++)
        {
            shop.RefreshForSoft();
            game.Settle();
        }

        return shop.SoftCommonOffers.First(wanted);
    }
}

using ArenaShop = Brassfold.Cinderlot.Lib.Model.Arena.Shop.Shop;

namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes the arena's shop to the client.</summary>
public static class ArenaShopMessageFactory
{
    public static Msg.ArenaShopMessage Create(ArenaShop shop, IStuff stuff) => new()
    {
        Stock = Msg.OfferMessageFactory.CreateStock(shop.Offers, stuff),
        RefreshTimer = TimerMessageFactory.Create(shop.RefreshTimer),
        VictoryTokenRefreshPrice = PriceMessageFactory.Create(shop.GetRefreshPrice(CurrencyEnum.VictoryToken)),
        HardRefreshPrice = PriceMessageFactory.Create(shop.GetRefreshPrice(CurrencyEnum.Hard)),
        IndexVToken = shop.GetRefreshIndex(CurrencyEnum.VictoryToken),
        IndexHard = shop.GetRefreshIndex(CurrencyEnum.Hard),
    };
}

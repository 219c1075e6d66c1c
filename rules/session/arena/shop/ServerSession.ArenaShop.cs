using Brassfold.Cinderlot.Lib.Model.Arena.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Sells the offers of the arena's shop and renews them.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ReserveArenaShopOffer))]
    public void ReserveArenaShopOffer(Msg.ReserveArenaShopOfferRequest request)
    {
        Msg.Offer reserved = Msg.OfferMessageFactory.Create(Arena.Shop.Reserve(request.OfferId), stuff);
        Send(Pushes.ReserveArenaShopOfferResult, new Msg.ReserveArenaShopOfferResponse(reserved));
    }

    [RemotingMethod(nameof(Calls.PurchaseArenaShopOffer))]
    public Msg.PurchaseArenaShopOfferResponse PurchaseArenaShopOffer(Msg.PurchaseArenaShopOfferRequest request)
    {
        ArenaPurchase purchase = Arena.Shop.Purchase(request.OfferId, request.Quantity, modelPlayer);
        return new Msg.PurchaseArenaShopOfferResponse(
            purchase.Offer.Id, purchase.IsOfferRemoved, purchase.Offer.Quantity,
            ConsumeOfferResultMessageFactory.Create(purchase.Goods, stuff), PriceMessageFactory.Create(purchase.Price));
    }

    [RemotingMethod(nameof(Calls.ArenaShopRefreshTimerTick))]
    public void ArenaShopRefreshTimerTick()
    {
        // The end of a season can change the player's league. The season is therefore updated before the shop, whose new offers depend on
        // the league.
        SeasonTimerTick();
        if (!TryRenewArenaShop()) return;

        Msg.ArenaShopMessage shop = ArenaShopMessageFactory.Create(Arena.Shop, stuff);
        Send(Pushes.ArenaShopRefreshTick, new Msg.ArenaShopTickResponse(
            shop.Stock, shop.VictoryTokenRefreshPrice, shop.HardRefreshPrice, shop.IndexVToken, shop.IndexHard));
    }

    [RemotingMethod(nameof(Calls.ArenaShopManualRefresh))]
    public Msg.RefreshArenaShopManuallyResponse ArenaShopManualRefresh(Msg.RefreshShopManuallyRequest request)
    {
        var currency = (CurrencyEnum)request.CurrencyType;
        Price price = Arena.Shop.GetRefreshPrice(currency);
        wallet.CheckPayment(price);
        CommonOffer[] goods = Arena.Shop.GenerateOffers(modelPlayer);

        wallet.Pay(price, "arena_shop_refresh");
        Arena.Shop.ReplaceOffers(goods);
        Arena.Shop.IncrementManualRefreshIndex(currency);

        Msg.ArenaShopMessage shop = ArenaShopMessageFactory.Create(Arena.Shop, stuff);
        return new Msg.RefreshArenaShopManuallyResponse(
            shop.Stock, shop.VictoryTokenRefreshPrice, shop.HardRefreshPrice, shop.IndexVToken, shop.IndexHard,
            PriceMessageFactory.Create(price));
    }

    private bool TryRenewArenaShop() => TryDeliver(Arena.Shop.RefreshTimer, () => Arena.Shop.TryRefresh(modelPlayer));
}

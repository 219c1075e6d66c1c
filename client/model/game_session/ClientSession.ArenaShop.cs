using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void ArenaShopRefreshTimerTick();

    void ReserveArenaShopOffer(ulong offerId);

    /// <summary>Buys an offer. Its key and the number of tokens before the purchase are only needed for analytics.</summary>
    void PurchaseArenaShopOffer(ulong offerId, int quantity, string offerKey, int toothBank, long spendId);

    void RefreshArenaShopManually(CurrencyEnum currencyType, long spendId);
}

public sealed partial class ResponseHandlerModel
{
    public Arena.IShopInternal ArenaShop => Get<Arena.IShopInternal>();
}

public sealed partial class ClientSession
{
    public void ArenaShopRefreshTimerTick() => Send(Calls.ArenaShopRefreshTimerTick);

    public void ReserveArenaShopOffer(ulong offerId) => Send(Calls.ReserveArenaShopOffer, new Msg.ReserveArenaShopOfferRequest(offerId));

    public void PurchaseArenaShopOffer(ulong offerId, int quantity, string offerKey, int toothBank, long spendId)
    {
        OxmireAnalytics.Report(() => new GoogleEconomyPvPSales(offerKey, toothBank));
        ExecuteAsync(Calls.PurchaseArenaShopOffer, new(offerId, quantity))
            .ContinueWithCallbacks(sale =>
            {
                Models.ArenaShop.PurchaseCompleted(sale.OfferId);
                ProcessConsumeOfferResult(new Consumation(sale.OfferId, sale.IsOfferRemoved, sale.ConsumeOfferResult));
                if (sale.IsOfferRemoved) Models.ArenaShop.RemoveOffer(sale.OfferId);
                else Models.ArenaShop.SetOfferQuantity(sale.OfferId, sale.OfferQuantity);
                ConfirmSpending(spendId, sale.Price, Spendings.Shop.PurchaseOffer);
            });
    }

    public void RefreshArenaShopManually(CurrencyEnum currencyType, long spendId) =>
        ExecuteAsync(Calls.ArenaShopManualRefresh, new((int)currencyType))
            .ContinueWithCallbacks(shop =>
            {
                RestockArenaShop(shop.Stock, shop.VictoryTokensRefreshPrice, shop.IndexVToken, shop.HardRefreshPrice, shop.IndexHard);
                ConfirmSpending(spendId, shop.SubtractedResources, Spendings.Arena.ForceShopRefresh);
            });

    [RemotingMethod(nameof(Pushes.ArenaShopRefreshTick))]
    public void ArenaShopRefreshTick(Msg.ArenaShopTickResponse shop) =>
        RestockArenaShop(shop.Stock, shop.VictoryTokensRefreshPrice, shop.IndexVToken, shop.HardRefreshPrice, shop.IndexHard);

    [RemotingMethod(nameof(Pushes.ReserveArenaShopOfferResult))]
    public void ReserveArenaShopOfferResult(Msg.ReserveArenaShopOfferResponse response) =>
        Models.ArenaShop.AddReservedOffer(OfferFactory.GetCommonOffer(response.ReservedOffer));

    /// <summary>Applies the data of the arena's shop that the server sends after a login. The arena's leagues must be set first.</summary>
    private void SetArenaShopStartData(Msg.ArenaShopMessage shop)
    {
        Models.ArenaShop.SetTimer(shop.RefreshTimer);
        RestockArenaShop(shop.Stock, shop.VictoryTokenRefreshPrice, shop.IndexVToken, shop.HardRefreshPrice, shop.IndexHard);
    }

    private void RestockArenaShop(
        Msg.StockMessage stock, Msg.PriceMessage tokenPrice, int tokenIndex, Msg.PriceMessage hardPrice, int hardIndex)
    {
        Models.ArenaShop.SetOffers(stock.Offers.Select(OfferFactory.GetCommonOffer));
        Models.ArenaShop.SetVictoryTokensRefreshPrice(PriceFactory.GetPrice(tokenPrice), tokenIndex);
        Models.ArenaShop.SetHardRefreshPrice(PriceFactory.GetPrice(hardPrice), hardIndex);
    }
}

using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void PurchaseOffer(ulong offerId, int quantity, long spendId);
    void RefreshManually(CurrencyEnum currencyType, long spendId);
    void ForceRefreshShopForAds();
    void ForceRefreshShopSkipAds();
    void ShopTimerTick();
    void ReserveOffer(ulong offerId);
    void SpecialOfferShown(ulong id);
    void SpecialOfferActivatingTimeExpired(ulong id);
    void SpecialOfferEndTimeExpired(ulong id);
    void GetHardForAds();
    void UpdateDailyOffers();
}

public sealed partial class ResponseHandlerModel
{
    public IShopModelInternal ShopModel => Get<IShopModelInternal>();
}

// This part handles the town's shop: purchases, new stock and special offers.
public sealed partial class ClientSession
{
    public void PurchaseOffer(ulong offerId, int quantity, long spendId) =>
        ExecuteAsync(Calls.PurchaseOffer, new(offerId, quantity))
            .ApplyThenRelease(Models.ShopModel.ResetRequests, answer =>
            {
                IShopModelInternal shop = Models.ShopModel;
                CompletePurchase(new Consumation(answer.OfferId, answer.IsOfferRemoved, answer.ConsumeOfferResult));
                if (!answer.IsOfferRemoved) shop.HandleOfferQuantityChange(answer.OfferId, answer.OfferQuantity);

                shop.SetVendor(new VendorData(
                    answer.VendorLevel, answer.VendorLevelProgress, answer.VendorBonuses.Select(ToBonus), ToBonus(answer.VendorNextBonus),
                    answer.IsVendorMaxExperience));
                ConfirmSpending(spendId, answer.Price, Spendings.Shop.PurchaseOffer);
            });

    public void RefreshManually(CurrencyEnum currencyType, long spendId) =>
        ExecuteAsync(Calls.RefreshShopManually, new((int)currencyType))
            .ApplyThenRelease(Models.ShopModel.ResetRequests, answer =>
            {
                ApplyRequestedRefresh(answer);
                ConfirmSpending(spendId, answer.SubtractedResources, Spendings.Shop.ForceRefresh);
            });

    public void ForceRefreshShopForAds() => SendForAds(Calls.ForceRefreshShopForAds);

    public void GetHardForAds() => SendForAds(Calls.GetHardForAds);

    public void ForceRefreshShopSkipAds() => Send(Calls.ForceRefreshShopSkipAds);

    public void ShopTimerTick() => Send(Calls.ShopTimerTick);

    public void ReserveOffer(ulong offerId) => Send(Calls.ReserveOffer, new Msg.ReserveOfferRequest(offerId));

    public void SpecialOfferShown(ulong id) => Send(Calls.SpecialOfferShown, new Msg.SpecialOfferShownRequest(id));

    public void SpecialOfferActivatingTimeExpired(ulong id) =>
        Send(Calls.SpecialOfferActivatingTimeExpired, new Msg.SpecialOfferActivatingTimeExpiredRequest(id));

    public void SpecialOfferEndTimeExpired(ulong id) => Send(
        Calls.SpecialOfferEndTimeExpired, new Msg.SpecialOfferEndTimeExpiredRequest(id));

    public void UpdateDailyOffers() => Send(Calls.UpdateDailyOffers);

    [RemotingMethod(nameof(Pushes.ForceRefreshShopForAdsResponse))]
    public void ForceRefreshShopForAdsResponse(Msg.RefreshShopManuallyResponse result)
    {
        ApplyRequestedRefresh(result);
        PassCooldown(result.RefreshForAdsNextDate, Models.ShopModel.UpdateRefreshAdCooldown);
    }

    [RemotingMethod(nameof(Pushes.ForceRefreshShopSkipAdsResponse))]
    public void ForceRefreshShopSkipAdsResponse(Msg.RefreshShopManuallyResponse result) =>
        PassCooldown(result.RefreshForAdsNextDate, Models.ShopModel.UpdateRefreshAdCooldown);

    [RemotingMethod(nameof(Pushes.ShopTick))]
    public void ShopTick(Msg.ShopTickResponse tick) =>
        Models.ShopModel.HandleRefresh(ToStock(tick.SoftStock, tick.HardStock, tick.SoftRefreshPrice, tick.HardRefreshPrice), force: false);

    [RemotingMethod(nameof(Pushes.ReserveOfferResult))]
    public void ReserveOfferResult(Msg.ReserveOfferResponse result) =>
        Models.ShopModel.AddReservedOffer(OfferFactory.GetOffer(result.ReservedOffer));

    [RemotingMethod(nameof(Pushes.AddSpecialOffer))]
    public void AddSpecialOffer(Msg.AddSpecialOfferMessage message) =>
        Models.ShopModel.AddSpecialOffer(OfferFactory.GetSpecialOffer(message.SpecialOffer));

    [RemotingMethod(nameof(Pushes.GetHardForAdsResponse))]
    public void GetHardForAdsResponse(Msg.ShopHardForAdsResponse result)
    {
        Log.Info($"GetHardForAdsResponse `{result}`");
        Models.PlayerCurrenciesModel.Add(CurrencyEnum.Hard, result.Amount);
        PassCooldown(
            result.HardForAdsNextDate, (id, own, shared) => Models.ShopModel.UpdateHardCurrencyAdCooldown(result.Amount, id, own, shared));
    }

    private static KeyValuePair<VendorBonus, float> ToBonus(Msg.VendorBonus bonus) => new((VendorBonus)bonus.Key, bonus.Value);

    private static ShopStock ToStock(
        Msg.StockMessage soft, Msg.StockMessage hard, Msg.PriceMessage softPrice, Msg.PriceMessage hardPrice) =>
        new(
            ToOffers(soft),
            ToOffers(hard),
            PriceFactory.GetPrice(softPrice),
            PriceFactory.GetPrice(hardPrice));

    /// <summary>
    /// Converts the offers of the shop. Player records can contain offers that cost items instead of money. They are left out, because the
    /// shop cannot show them and the town would fail to load.
    /// </summary>
    private static IEnumerable<CommonOffer> ToOffers(Msg.StockMessage stock) =>
        stock.Offers.Select(OfferFactory.GetCommonOffer).Where(offer => offer.Price.PriceUnits is [not IItemPriceUnit]);

    private void ApplyRequestedRefresh(Msg.RefreshShopManuallyResponse refill) => Models.ShopModel.HandleRefresh(
        ToStock(refill.SoftStock, refill.HardStock, refill.SoftRefreshPrice, refill.HardRefreshPrice), force: true);

    private void SetShopStartData(Msg.Shop data)
    {
        IShopModelInternal shop = Models.ShopModel;
        Msg.VendorMessage vendor = data.Vendor;
        shop.SetStartData(new ShopStartData(
            ToStock(data.SoftCommonStock, data.HardCommonStock, data.SoftRefreshPrice, data.HardRefreshPrice),
            data.HardStock.Offers.Select(OfferFactory.GetHardOffer),
            data.SpecialStock.Offers.Select(OfferFactory.GetSpecialOffer),
            data.DeliveryTimer,
            new VendorData(
                vendor.Level, vendor.LevelProgress, vendor.Bonuses.Select(ToBonus), ToBonus(vendor.NextBonus), vendor.IsMaxExperience),
            SpecialOfferDisplayInterval: TimeSpan.FromMinutes(data.SpecialOffersDisplayIntervalMinutes),
            data.SpecialOffersDisplayAmountMax,
            data.DailyOfferTimer));
        PassCooldown(data.HardForAdsNextDate, shop.UpdateHardCurrencyAdCooldown);
        PassCooldown(data.RefreshForAdsNextDate, shop.UpdateRefreshAdCooldown);
        shop.SetFBConnectRewardContent(data.FBConnectRewardContent.Select(OfferContentFactory.GetOfferContent));
    }
}

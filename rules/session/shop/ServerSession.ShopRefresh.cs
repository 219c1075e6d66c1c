using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ShopTimerTick))]
    public void ShopTimerTick()
    {
        if (TryDeliverGoods()) SendOffers();
    }

    [RemotingMethod(nameof(Calls.RefreshShopManually))]
    public Msg.RefreshShopManuallyResponse RefreshShopManually(Msg.RefreshShopManuallyRequest request)
    {
        var currency = (CurrencyEnum)request.CurrencyType;
        Price price = Shop.GetRefreshPrice(currency);
        wallet.CheckPayment(price);
        var goods = Shop.GenerateOffers(modelPlayer);

        wallet.Pay(price, "shop_refresh");
        Shop.ReplaceOffers(goods);
        Shop.IncrementManualRefreshIndex(currency);
        return DescribeShopRefresh(price, nextAd: null);
    }

    [RemotingMethod(nameof(Calls.ForceRefreshShopForAds))]
    public void ForceRefreshShopForAds()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetShopRefresh();
        if (placement.GetLongestCooldown().TimeLeft > TimerInterval.ClientTolerance)
            throw new InvalidOperationException($"[ForceRefreshShopForAds] timer is not ready. time left: {placement.Cooldown.TimeLeft:c}");

        Shop.Refresh(modelPlayer);
        CountAdView(placement);
        Send(Pushes.ForceRefreshShopForAdsResponse, DescribeShopRefresh(paid: new Price(), GetAdCooldown(placement)));
    }

    [RemotingMethod(nameof(Calls.ForceRefreshShopSkipAds))]
    public void ForceRefreshShopSkipAds()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetShopRefresh();
        placement.SetAdViewed();
        Send(
            Pushes.ForceRefreshShopSkipAdsResponse,
            new Msg.RefreshShopManuallyResponse { RefreshForAdsNextDate = GetAdCooldown(placement) });
    }

    [RemotingMethod(nameof(Calls.GetHardForAds))]
    public void GetHardForAds()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetDowntownHardCurrency();
        if (!placement.GetLongestCooldown().IsReady) return;

        CountAdView(placement);
        int amount = (int)stuff.GlobalVariables.RewardedAds.AdHardAmount;
        modelPlayer.Currencies.Add(CurrencyEnum.Hard, amount, out _);
        Send(Pushes.GetHardForAdsResponse, new Msg.ShopHardForAdsResponse(amount, GetAdCooldown(placement)));
    }

    private bool TryDeliverGoods() => TryDeliver(Shop.DeliveryTimer, () => Shop.TryDeliver(modelPlayer));

    private void SendOffers() => Send(Pushes.ShopTick, new Msg.ShopTickResponse(
        DescribeShopStock(Shop.SoftCommonStock),
        DescribeShopStock(Shop.HardCommonStock),
        (int)Shop.DeliveryTimer.TimeLeft.TotalMilliseconds,
        DescribeShopRefreshPrice(CurrencyEnum.Soft),
        DescribeShopRefreshPrice(CurrencyEnum.Hard)));

    private Msg.RefreshShopManuallyResponse DescribeShopRefresh(Price paid, Msg.AdCooldownResponse? nextAd) => new(
        DescribeShopStock(Shop.SoftCommonStock),
        DescribeShopStock(Shop.HardCommonStock),
        DescribeShopRefreshPrice(CurrencyEnum.Soft),
        DescribeShopRefreshPrice(CurrencyEnum.Hard),
        PriceMessageFactory.Create(paid),
        nextAd);

    private Msg.PriceMessage DescribeShopRefreshPrice(CurrencyEnum currency) => PriceMessageFactory.Create(Shop.GetRefreshPrice(currency));
}

using Brassfold.Cinderlot.Lib.Model.Shop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private Shop Shop => modelPlayer.Shop;

    [RemotingMethod(nameof(Calls.ReserveOffer))]
    public void ReserveOffer(Msg.ReserveOfferRequest request)
    {
        Shop.ReserveOffer(request.OfferId);
        Send(Pushes.ReserveOfferResult, new Msg.ReserveOfferResponse(DescribeOffer(Shop.GetOffer(request.OfferId))));
    }

    [RemotingMethod(nameof(Calls.PurchaseOffer))]
    public Msg.PurchaseOfferResponse PurchaseOffer(Msg.PurchaseOfferRequest request)
    {
        if (request.Quantity < 1) throw new ArgumentException(FormattableString.Invariant($"Wrong quantity argument - {request.Quantity}"));

        Offer offer = Shop.GetOffer(request.OfferId);
        Shop.CheckPurchase(offer, request.Quantity, modelPlayer);
        Price price = offer.Price * request.Quantity;
        wallet.RequireFunds(price);

        wallet.Pay(price, "PurchaseOffer");
        Shop.ProcessPurchaseResult purchase = Shop.ProcessPurchase(offer.Id, request.Quantity, modelPlayer);
        if (purchase.AreShelvesCut) SendOffers();
        Shop.Vendor.AddExperience(CalculatePurchaseVendorExperience(price), out Vendor.AddExperienceResult vendor);
        return GeneratePurchaseOfferResponse(purchase, price, vendor);
    }

    /// <summary>Delivers an offer that a store has sold. Call <see cref="Shop.CheckPurchase"/> first.</summary>
    private Shop.ProcessPurchaseResult DeliverSale(Offer offer)
    {
        Shop.ProcessPurchaseResult sale = Shop.ProcessSale(offer, modelPlayer);
        UpdateCurrencyRealSpent([offer.Key]);
        if (offer is SpecialOffer) ingameEvents.Invoke(new SpecialOfferPurchasedIngameEvent(offer.Key));
        RequestCheckpoint();
        return sale;
    }

    /// <summary>
    /// Increases the amount of real money that the player has spent by the prices of the given products. Only gem packs count.
    /// </summary>
    internal void UpdateCurrencyRealSpent(IEnumerable<string> productIds) =>
        Shop.CurrencyRealSpent += productIds.Sum(id => stuff.Get<ShopRealTable>().Find(id)?.DefaultPrice ?? 0);

    private static Msg.VendorBonus DescribeVendorBonus(KeyValuePair<VendorBonus, float> bonus) => new((int)bonus.Key, bonus.Value);

    /// <summary>Describes the shop at login, after refreshing the offers if this is due, and removing expired special offers.</summary>
    private Msg.Shop GetShop()
    {
        TryDeliverGoods();
        foreach (SpecialOffer offer in Shop.SpecialStock.CurrentObjects.ToArray())
            CheckSpecialOfferExpiration(offer, clock.UtcNow(), removeIfExpired: true);

        IVendor vendor = Shop.Vendor;
        return new Msg.Shop
        {
            SoftCommonStock = DescribeShopStock(Shop.SoftCommonStock),
            HardCommonStock = DescribeShopStock(Shop.HardCommonStock),
            HardStock = DescribeShopStock(Shop.HardStock),
            SpecialStock = DescribeShopStock(Shop.SpecialStock),
            SoftRefreshPrice = DescribeShopRefreshPrice(CurrencyEnum.Soft),
            HardRefreshPrice = DescribeShopRefreshPrice(CurrencyEnum.Hard),
            DeliveryTimer = TimerMessageFactory.Create(Shop.DeliveryTimer),
            Vendor = new Msg.VendorMessage(
                vendor.Level, vendor.GetLevelProgress(), vendor.Bonuses.Select(DescribeVendorBonus),
                DescribeVendorBonus(vendor.GetNextBonus()), vendor.IsMaxExperience),
            SpecialOffersDisplayIntervalMinutes = stuff.GlobalVariables.Shop.SpecialOfferShowTimer,
            SpecialOffersDisplayAmountMax = stuff.GlobalVariables.Shop.SpecialOfferShowAmountMax,
            SpecialOfferKeys = { stuff.Get<ShopSpecialOffersKeys>().Where(Shop.CanStillAppear).Select(row => row.Key) },
            HardForAdsNextDate = GetAdCooldown(modelPlayer.AdCooldowns.GetDowntownHardCurrency()),
            RefreshForAdsNextDate = GetAdCooldown(modelPlayer.AdCooldowns.GetShopRefresh()),
            FBConnectRewardContent = { Shop.FacebookRewardContent.Select(gift => Msg.OfferContentMessageFactory.Create(gift, stuff)) },
            DailyOfferTimer = TimerMessageFactory.Create(Shop.DailyOfferTimer),
        };
    }

    private float CalculatePurchaseVendorExperience(Price price) =>
        price.PriceUnits.OfType<CurrencyPriceUnit>().Sum(unit => (long)unit.Amount * unit.CurrencyType switch
        {
            CurrencyEnum.Soft => stuff.GlobalVariables.Shop.SoftToExpExchangeRate,
            CurrencyEnum.Hard => stuff.GlobalVariables.Shop.HardToExpExchangeRate,
            _ => 0,
        });

    private Msg.PurchaseOfferResponse GeneratePurchaseOfferResponse(
        Shop.ProcessPurchaseResult purchase, Price price, Vendor.AddExperienceResult vendor) =>
        new()
        {
            OfferId = purchase.Offer.Id,
            IsOfferRemoved = purchase.IsOfferRemoved,
            OfferQuantity = purchase.Offer is CommonOffer common ? common.Quantity : 1,
            ConsumeOfferResult = ConsumeOfferResultMessageFactory.Create(purchase.OfferContentProcessResult, stuff),
            VendorLevelProgress = vendor.LevelProgress,
            VendorLevel = vendor.Level,
            IsVendorMaxExperience = vendor.IsMaxExperience,
            VendorBonuses = { vendor.Bonuses.Select(DescribeVendorBonus) },
            VendorNextBonus = DescribeVendorBonus(vendor.NextBonus),
            Price = PriceMessageFactory.Create(price),
        };

    private Msg.Offer DescribeOffer(Offer offer) => Msg.OfferMessageFactory.Create(offer, stuff, clock.UtcNow());

    private Msg.StockMessage DescribeShopStock<T>(ReservationList<T> stock) where T : Offer =>
        new(stock.CurrentObjects.Select(DescribeOffer));
}

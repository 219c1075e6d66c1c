namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Manages the offers in the player's shop and remembers what he has bought.</summary>
public sealed partial class Shop : IShop
{
    public static readonly TimeSpan DailyTimerInterval = TimeSpan.FromDays(1);

    private readonly ModelServices services;
    private readonly IStuff stuff;
    private readonly Generator.IGenerator generator;
    private readonly OfferContentProcessors offerContentProcessors;
    private readonly RefreshPrices refreshPrices;

    /// <summary>Creates the shop of a new player. It has no common offers until the first <see cref="Refresh"/>.</summary>
    public Shop(ModelServices services)
    {
        this.services = services;
        stuff = services.Stuff;
        generator = new Generator.Generator(services);
        offerContentProcessors = new OfferContentProcessors(services);
        Vendor = new Vendor(services.StuffHelper);
        DeliveryTimer = new TimerInterval(services.Clock, TimeSpan.FromSeconds(stuff.GlobalVariables.Shop.ShopRefreshTimer));

        // The timer starts at the earliest possible date, so the first daily offers are due immediately. All later ones start at midnight.
        DailyOfferTimer = new TimerInterval(services.Clock, DailyTimerInterval, lastTime: default);
        refreshPrices = new RefreshPrices(stuff, ServiceTypeEnum.shop_refresh_soft, ServiceTypeEnum.shop_refresh_hard);
    }

    public Shop(ModelServices services, SavedShop saved) : this(services)
    {
        SoftCommonStock.Set(saved.SoftCommonStock);
        HardCommonStock.Set(saved.HardCommonStock);
        SpecialStock.Set(saved.SpecialStock);
        Vendor = saved.Vendor;
        DeliveryTimer.LastTime = new DateTime(Math.Max(0, saved.NextUpdateDateTime - DeliveryTimer.Interval.Ticks), DateTimeKind.Utc);
        refreshPrices.Restore(saved.ManualRefreshIndex);
        expiredSpecialOffers.AddRange(saved.ExpiredSpecialOffers);
        purchasedSpecialOffers.AddRange(saved.PurchasedSpecialOffers);
        purchasedTalismanOffersLimited = new(saved.PurchasedTalismanOffersLimited);
        offerTimersLimited.AddRange(saved.OfferTimersLimited);
        CurrencyRealSpent = saved.CurrencyRealSpent;
        LastIndexDailyOffers = new(saved.LastIndexDailyOffers);
        DailyOfferTimer.RestoreQuantized(saved.DailyOfferTimer);

        // The daily offers must end with the timer. Otherwise, the client would ignore the next ones, because they have the same keys.
        foreach (SpecialOffer offer in SpecialStock.CurrentObjects.Where(offer => offer.DailyOffer))
            offer.EndTime += DailyOfferTimer.LastTime - saved.DailyOfferTimer;

        // An update of the tables may have lowered the limits of the saved offers.
        foreach (CommonOffer offer in SoftCommonStock.CurrentObjects.Concat(HardCommonStock.CurrentObjects).ToArray())
            if (GetUnitsLeft(offer) < Math.Max(1, offer.Quantity)) Limit(offer);
    }

    public IReadOnlyList<OfferContent> FacebookRewardContent { get; } =
    [
        new CurrencyOfferContent(CurrencyEnum.Exp, 5000, RarityEnum.Rare),
        new CurrencyOfferContent(CurrencyEnum.Hard, 50, RarityEnum.Rare),
    ];

    public ReservationList<CommonOffer> SoftCommonStock { get; } = new();

    public ReservationList<CommonOffer> HardCommonStock { get; } = new();

    public ReservationList<HardOffer> HardStock { get; } = new();

    public ReservationList<SpecialOffer> SpecialStock { get; } = new();

    public IVendor Vendor { get; }

    public IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex => refreshPrices.Steps;

    public TimerInterval DeliveryTimer { get; }

    public decimal CurrencyRealSpent { get; internal set; }

    public Offer GetOffer(ulong offerId) => FindOffer(offerId) ?? throw NotInStock("get", offerId);

    /// <summary>
    /// Keeps an offer available after refreshes, until it is removed, another offer from the same list is reserved, or the player logs in
    /// again.
    /// </summary>
    public void ReserveOffer(ulong offerId)
    {
        if (!(TryReserve(SoftCommonStock) || TryReserve(HardCommonStock) || TryReserve(HardStock) || TryReserve(SpecialStock)))
            throw NotInStock("reserve", offerId);

        bool TryReserve<T>(ReservationList<T> stock) where T : Offer
        {
            if (stock.TryGet(offer => offer.Id == offerId) is not { } found) return false;

            // An offer that is already reserved may no longer be in the list, so it must not be reserved again.
            if (found != stock.ReservedObject) stock.ReserveObject(offer => offer == found);
            return true;
        }
    }

    /// <summary>Replaces the common offers.</summary>
    public void Refresh(Player player) => ReplaceOffers(GenerateOffers(player));

    /// <summary>
    /// Creates new common offers. Call this before the player pays, because it throws an exception if a table contains an invalid offer.
    /// </summary>
    internal (CommonOffer[] Soft, CommonOffer[] Hard) GenerateOffers(Player player) =>
        (generator.GenerateCommonSoft(player), generator.GenerateCommonHard(player));

    internal void ReplaceOffers((CommonOffer[] Soft, CommonOffer[] Hard) goods)
    {
        offerTimersLimited.RemoveAll(limit => limit.Timer.IsReady);
        SoftCommonStock.Set(goods.Soft);
        HardCommonStock.Set(goods.Hard);
    }

    /// <summary>Refreshes the offers for free if the timer has ended. This happens only once, even after a long absence.</summary>
    public bool TryDeliver(Player player)
    {
        if (!DeliveryTimer.TryShift()) return false;

        Refresh(player);
        ResetManualRefreshIndexes();
        return true;
    }

    public void RefreshRealStock(Player player)
    {
        if (HardStock.CurrentObjects.Count == 0) HardStock.Set(generator.GenerateHard(player));
    }

    public Price.Price GetRefreshPrice(CurrencyEnum currency) => refreshPrices.GetPrice(GetRefreshService(currency));

    /// <summary>Increases the price of the next paid refresh, until the last row of the table is reached.</summary>
    public void IncrementManualRefreshIndex(CurrencyEnum currency) => refreshPrices.Advance(GetRefreshService(currency));

    public void ResetManualRefreshIndexes() => refreshPrices.Reset();

    private static ServiceTypeEnum GetRefreshService(CurrencyEnum currency) => currency.OrThrow(NoRefreshPrice) switch
    {
        CurrencyEnum.Soft => ServiceTypeEnum.shop_refresh_soft,
        CurrencyEnum.Hard => ServiceTypeEnum.shop_refresh_hard,
        CurrencyEnum.Exp or CurrencyEnum.VictoryToken => throw NoRefreshPrice(currency),
    };

    private static NotSupportedException NoRefreshPrice(CurrencyEnum currency) =>
        new($"{currency} is not supported as shop refresh price");

    private static InvalidOperationException NotInStock(string action, ulong offerId) =>
        new($"Stocks doesn't contains offer you trying to {action}. Requested OfferId: {offerId}");

    private Offer? FindOffer(ulong offerId)
    {
        Func<Offer, bool> wanted = offer => offer.Id == offerId;
        return SoftCommonStock.TryGet(wanted)
            ?? HardCommonStock.TryGet(wanted)
            ?? HardStock.TryGet(wanted)
            ?? (Offer?)SpecialStock.TryGet(wanted);
    }
}

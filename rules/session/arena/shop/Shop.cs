using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop.Generator;

namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>The arena's own shop, which takes victory tokens and renews its offers at the same moments for all players.</summary>
public sealed class Shop
{
    private const int OffersAmount = 12;

    private static readonly ServiceTypeEnum[] RefreshServices =
        [ServiceTypeEnum.pvp_shop_refresh_hard, ServiceTypeEnum.pvp_shop_refresh_vtokens];

    private readonly IStuff stuff;
    private readonly PromoterOffersGeneratorPart generator;
    private readonly OfferContentProcessors offerContentProcessors;
    private readonly OfferRequirementInspectors offerRequirementInspectors;
    private readonly ReservationList<CommonOffer> offers = new();
    private readonly Dictionary<ServiceTypeEnum, int> manualRefreshIndex = [];

    /// <summary>The shop of a new player, which the first <see cref="TryRefresh"/> fills.</summary>
    public Shop(ModelServices services)
    {
        stuff = services.Stuff;
        generator = new PromoterOffersGeneratorPart(services);
        offerContentProcessors = new OfferContentProcessors(services);
        offerRequirementInspectors = new OfferRequirementInspectors([new ArenaLeagueOfferRequirementInspector(stuff)]);

        // From the zero date it is ready at once, and shifts onto the same whole intervals for everybody.
        var period = TimeSpan.FromMinutes(stuff.GlobalVariables.Arena.OfferSetTimer);
        RefreshTimer = new TimerInterval(services.Clock, period, DateTime.MinValue);
        ResetManualRefreshIndexes();
    }

    public IReadOnlyReservationList<CommonOffer> Offers => offers;

    /// <summary>For both ways to pay for an early renewal, the step of the price ladder that the next one costs.</summary>
    public IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex => manualRefreshIndex;

    public TimerInterval RefreshTimer { get; }

    /// <summary>Takes up the state of a save.</summary>
    public void Restore(IEnumerable<CommonOffer> stock, DateTime lastRefresh, IReadOnlyDictionary<ServiceTypeEnum, int> refreshIndexes)
    {
        offers.Set(stock);
        RefreshTimer.LastTime = lastRefresh;
        foreach ((ServiceTypeEnum service, int index) in refreshIndexes.Where(saved => manualRefreshIndex.ContainsKey(saved.Key)))
            manualRefreshIndex[service] = Math.Clamp(index, FirstStep(service), LastStep(service));
    }

    /// <summary>The timed renewal, if it is due. It also makes early renewals cheap again.</summary>
    public bool TryRefresh(Player player)
    {
        if (!RefreshTimer.IsReady) return false;

        RefreshShop(player);
        RefreshTimer.Shift();
        ResetManualRefreshIndexes();
        return true;
    }

    public void RefreshShop(Player player) => offers.Set(generator.Generate(player, CurrencyEnum.VictoryToken, OffersAmount));

    public int GetRefreshIndex(CurrencyEnum currency) => manualRefreshIndex[GetRefreshServiceTypeByCurrencyType(currency)];

    public Price.Price GetRefreshPrice(CurrencyEnum currency) =>
        PriceFactory.Create(Ladder(GetRefreshServiceTypeByCurrencyType(currency)).Single(step => step.Index == GetRefreshIndex(currency)));

    public void IncrementManualRefreshIndex(CurrencyEnum currency)
    {
        ServiceTypeEnum service = GetRefreshServiceTypeByCurrencyType(currency);
        if (manualRefreshIndex[service] < LastStep(service)) manualRefreshIndex[service]++;
    }

    /// <summary>Keeps an offer on sale through every renewal, until it is bought or another is reserved.</summary>
    public CommonOffer Reserve(ulong offerId)
    {
        offers.ReserveObject(offer => offer.Id == offerId);
        return offers.ReservedObject!;
    }

    public ArenaPurchase Purchase(ulong offerId, int quantity, Player player)
    {
        if (quantity < 1) throw new ArgumentOutOfRangeException(nameof(quantity), "Quantity must be positive");

        CommonOffer offer = offers.Get(candidate => candidate.Id == offerId);
        offer.RequireQuantity(quantity);
        if (!offerRequirementInspectors.Match(offer.Requirements, player))
            throw new InvalidOperationException("Offer requirements does not match");

        Price.Price price = offer.Price * quantity;
        player.Wallet.RequireFunds(price);
        offerContentProcessors.Check(offer, quantity, player);

        player.Wallet.Pay(price, "PurchaseOffer");
        List<OfferContentProcessResult> goods = offerContentProcessors.Process(offer, quantity, player);
        bool soldOut = offer.Sell(quantity);
        if (soldOut) offers.Remove(offer);
        return new ArenaPurchase(offer, price, goods, soldOut);
    }

    private static ServiceTypeEnum GetRefreshServiceTypeByCurrencyType(CurrencyEnum currency) => currency switch
    {
        CurrencyEnum.Hard => ServiceTypeEnum.pvp_shop_refresh_hard,
        CurrencyEnum.VictoryToken => ServiceTypeEnum.pvp_shop_refresh_vtokens,
        CurrencyEnum.Soft or CurrencyEnum.Exp => throw new NotSupportedException($"{currency} is not supported as shop refresh price"),
    };

    private void ResetManualRefreshIndexes()
    {
        foreach (ServiceTypeEnum service in RefreshServices)
            manualRefreshIndex[service] = FirstStep(service);
    }

    private int FirstStep(ServiceTypeEnum service) => Ladder(service).Min(step => step.Index);

    private int LastStep(ServiceTypeEnum service) => Ladder(service).Max(step => step.Index);

    private IReadOnlyList<StuffService> Ladder(ServiceTypeEnum service) => stuff.Get<StuffService>().WithKey(service);
}

/// <summary>What a purchase in the arena's shop has cost and brought.</summary>
public sealed record ArenaPurchase(
    CommonOffer Offer, Price.Price Price, IReadOnlyList<OfferContentProcessResult> Goods, bool IsOfferRemoved);

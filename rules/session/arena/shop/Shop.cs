using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop.Generator;

namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>The arena's own shop, which takes victory tokens and renews its offers at the same moments for all players.</summary>
public sealed class Shop
{
    private const int OffersAmount = 12;

    private readonly PromoterOffersGeneratorPart generator;
    private readonly OfferContentProcessors offerContentProcessors;
    private readonly OfferRequirementInspectors offerRequirementInspectors;
    private readonly ReservationList<CommonOffer> offers = new();
    private readonly RefreshLadder refreshLadder;

    /// <summary>The shop of a new player, which the first <see cref="TryRefresh"/> fills.</summary>
    public Shop(ModelServices services)
    {
        IStuff stuff = services.Stuff;
        generator = new PromoterOffersGeneratorPart(services);
        offerContentProcessors = new OfferContentProcessors(services);
        offerRequirementInspectors = new OfferRequirementInspectors([new ArenaLeagueOfferRequirementInspector(stuff)]);

        // From the zero date it is ready at once, and shifts onto the same whole intervals for everybody.
        var period = TimeSpan.FromMinutes(stuff.GlobalVariables.Arena.OfferSetTimer);
        RefreshTimer = new TimerInterval(services.Clock, period, DateTime.MinValue);
        refreshLadder = new RefreshLadder(stuff, ServiceTypeEnum.pvp_shop_refresh_hard, ServiceTypeEnum.pvp_shop_refresh_vtokens);
    }

    public IReadOnlyReservationList<CommonOffer> Offers => offers;

    /// <summary>For both ways to pay for an early renewal, the step of the price ladder that the next one costs.</summary>
    public IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex => refreshLadder.Steps;

    public TimerInterval RefreshTimer { get; }

    /// <summary>Takes up the state of a save.</summary>
    public void Restore(IEnumerable<CommonOffer> stock, DateTime lastRefresh, IReadOnlyDictionary<ServiceTypeEnum, int> refreshIndexes)
    {
        offers.Set(stock);
        RefreshTimer.LastTime = lastRefresh;
        refreshLadder.Restore(refreshIndexes);
    }

    /// <summary>The timed renewal, if it is due. It also makes early renewals cheap again.</summary>
    public bool TryRefresh(Player player)
    {
        if (!RefreshTimer.IsReady) return false;

        RefreshShop(player);
        RefreshTimer.Shift();
        refreshLadder.Reset();
        return true;
    }

    public void RefreshShop(Player player) => PutOnShelves(DrawGoods(player));

    /// <summary>New offers. Comes before any payment: it fails where the table names what cannot be made.</summary>
    internal CommonOffer[] DrawGoods(Player player) => generator.Generate(player, CurrencyEnum.VictoryToken, OffersAmount);

    internal void PutOnShelves(CommonOffer[] goods) => offers.Set(goods);

    public int GetRefreshIndex(CurrencyEnum currency) => ManualRefreshIndex[GetRefreshServiceTypeByCurrencyType(currency)];

    public Price.Price GetRefreshPrice(CurrencyEnum currency) =>
        refreshLadder.GetPrice(GetRefreshServiceTypeByCurrencyType(currency));

    public void IncrementManualRefreshIndex(CurrencyEnum currency) =>
        refreshLadder.Advance(GetRefreshServiceTypeByCurrencyType(currency));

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

    private static ServiceTypeEnum GetRefreshServiceTypeByCurrencyType(CurrencyEnum currency) => currency.OrThrow(NoRefreshPrice) switch
    {
        CurrencyEnum.Hard => ServiceTypeEnum.pvp_shop_refresh_hard,
        CurrencyEnum.VictoryToken => ServiceTypeEnum.pvp_shop_refresh_vtokens,
        CurrencyEnum.Soft or CurrencyEnum.Exp => throw NoRefreshPrice(currency),
    };

    private static NotSupportedException NoRefreshPrice(CurrencyEnum currency) =>
        new($"{currency} is not supported as shop refresh price");
}

/// <summary>What a purchase in the arena's shop has cost and brought.</summary>
public sealed record ArenaPurchase(
    CommonOffer Offer, Price.Price Price, IReadOnlyList<OfferContentProcessResult> Goods, bool IsOfferRemoved);

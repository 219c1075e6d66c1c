using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop.Generator;

namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>The arena's shop, in which players pay with victory tokens. Its offers are renewed at the same time for all players.</summary>
public sealed class Shop
{
    private const int OffersAmount = 12;

    private readonly PromoterOffersGeneratorPart generator;
    private readonly OfferContentProcessors offerContentProcessors;
    private readonly OfferRequirementInspectors offerRequirementInspectors;
    private readonly ReservationList<CommonOffer> offers = new();
    private readonly RefreshPrices refreshPrices;

    /// <summary>Creates an empty shop. For a new player, the first <see cref="TryRefresh"/> fills it.</summary>
    public Shop(ModelServices services)
    {
        IStuff stuff = services.Stuff;
        generator = new PromoterOffersGeneratorPart(services);
        offerContentProcessors = new OfferContentProcessors(services);
        offerRequirementInspectors = new OfferRequirementInspectors([new ArenaLeagueOfferRequirementInspector(stuff)]);

        // The timer starts at the earliest possible date, so the first renewal is due immediately. All later renewals happen at the same
        // time for all players.
        var period = TimeSpan.FromMinutes(stuff.GlobalVariables.Arena.OfferSetTimer);
        RefreshTimer = new TimerInterval(services.Clock, period, DateTime.MinValue);
        refreshPrices = new RefreshPrices(stuff, ServiceTypeEnum.pvp_shop_refresh_hard, ServiceTypeEnum.pvp_shop_refresh_vtokens);
    }

    public IReadOnlyReservationList<CommonOffer> Offers => offers;

    /// <summary>The current step in the price list for early renewals, for each way to pay.</summary>
    public IReadOnlyDictionary<ServiceTypeEnum, int> ManualRefreshIndex => refreshPrices.Steps;

    public TimerInterval RefreshTimer { get; }

    /// <summary>Restores the shop from the player's saved data.</summary>
    public void Restore(IEnumerable<CommonOffer> stock, DateTime lastRefresh, IReadOnlyDictionary<ServiceTypeEnum, int> refreshIndexes)
    {
        offers.Set(stock);
        RefreshTimer.RestoreQuantized(lastRefresh);
        refreshPrices.Restore(refreshIndexes);
    }

    /// <summary>Renews the offers if the timer has ended. Early renewals then start again at the lowest price.</summary>
    public bool TryRefresh(Player player)
    {
        if (!RefreshTimer.IsReady) return false;

        RefreshShop(player);
        RefreshTimer.Shift();
        refreshPrices.Reset();
        return true;
    }

    public void RefreshShop(Player player) => ReplaceOffers(GenerateOffers(player));

    /// <summary>
    /// Draws new offers. Call this before the player pays, because it throws an exception if the table of the arena's shop contains an
    /// invalid offer.
    /// </summary>
    internal CommonOffer[] GenerateOffers(Player player) => generator.Generate(player, CurrencyEnum.VictoryToken, OffersAmount);

    internal void ReplaceOffers(CommonOffer[] goods) => offers.Set(goods);

    public int GetRefreshIndex(CurrencyEnum currency) => ManualRefreshIndex[GetRefreshServiceTypeByCurrencyType(currency)];

    public Price.Price GetRefreshPrice(CurrencyEnum currency) =>
        refreshPrices.GetPrice(GetRefreshServiceTypeByCurrencyType(currency));

    public void IncrementManualRefreshIndex(CurrencyEnum currency) =>
        refreshPrices.Advance(GetRefreshServiceTypeByCurrencyType(currency));

    /// <summary>
    /// Lets the player still buy an offer after renewals, until it is sold out, another offer is reserved or the player logs in again.
    /// </summary>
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

/// <summary>The result of a purchase in the arena's shop: the price paid, the delivered goods, and whether the offer has ended.</summary>
public sealed record ArenaPurchase(
    CommonOffer Offer, Price.Price Price, IReadOnlyList<OfferContentProcessResult> Goods, bool IsOfferRemoved);

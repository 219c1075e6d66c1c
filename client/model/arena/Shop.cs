/*
 * Keeps the arena shop's offers and sends purchases, reservations and refreshes to the server
 * through the client session. Purchase and Refresh spend first, then block further purchases and
 * send the request. The answers come back through PurchaseCompleted, RemoveOffer and SetOffers,
 * which lift the block. The block is never set by hand: UpdateCanPurchase derives it from the
 * refresh flags and the offers, so it must run after each change to either.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Arena;

/// <summary>Sells items for victory tokens. Only one purchase can run at a time, and none while the offers are being replaced.</summary>
public sealed class Shop(
    IClient client,
    INestedStateMachine windows,
    IWallet wallet,
    IOfferInfoPopupModelInternal offerPopup,
    IArenaModelInternal arena,
    IPlayerCurrenciesModel currencies,
    ITimerService timers,
    TimeProvider clock) : IShopInternal
{
    private readonly ModelItemList<CommonOffer> offers = [];
    private readonly ModelItem<bool> canPurchase = new(false);
    private readonly ModelItem<IPrice?> victoryTokenRefreshPrice = new(null);
    private readonly ModelItem<IPrice?> hardRefreshPrice = new(null);
    /// <summary>
    /// The delegate reads client.Session when the request is made, not when the shop is created.
    /// </summary>
    private readonly FreeRefresh freeRefresh = new(clock, timers, () => client.Session.ArenaShopRefreshTimerTick());
    /// <summary>
    /// An offer that the server has reserved, kept apart because it may be missing from the list of
    /// offers.
    /// </summary>
    private CommonOffer? reservedOffer;
    private bool refreshingManually;

    public IReadOnlyModelItemList<ICommonOffer> Offers => offers;
    public IReadOnlyModelItem<bool> CanPurchase => canPurchase;
    public IReadOnlyModelItem<IPrice?> VictoryTokenRefreshPrice => victoryTokenRefreshPrice;
    public IReadOnlyModelItem<IPrice?> HardRefreshPrice => hardRefreshPrice;
    public int VictoryTokenRefreshIndex { get; private set; }
    public int HardRefreshIndex { get; private set; }
    public ITimerModel ResreshTimer => freeRefresh.Timer;

    private bool Refreshing => refreshingManually || freeRefresh.IsPending.Value;

    [Inject]
    public void Initialize()
    {
        // A new highest league can change which offers the player may buy, so the requirements are
        // checked again.
        arena.HighestSeasonLeague.Bind(CheckLeagueRequirements);
        freeRefresh.IsPending.Bind(UpdateCanPurchase);
    }

    public void SetTimer(TimerInitializeData timer) => freeRefresh.Initialize(timer);

    public void SetOffers(IEnumerable<CommonOffer> offers)
    {
        this.offers.Set([.. offers]);
        // New offers have not been compared with the player's league yet. Without this call, that
        // would wait for the next change of league.
        CheckLeagueRequirements();
        // Both kinds of refresh end here, and their flags must be cleared before UpdateCanPurchase
        // reads them.
        refreshingManually = false;
        freeRefresh.Complete();
        UpdateCanPurchase();
    }

    public void SetVictoryTokensRefreshPrice(IPrice price, int refreshIndex)
    {
        VictoryTokenRefreshIndex = refreshIndex;
        victoryTokenRefreshPrice.Set(price);
    }

    public void SetHardRefreshPrice(IPrice price, int refreshIndex)
    {
        HardRefreshIndex = refreshIndex;
        hardRefreshPrice.Set(price);
    }

    public void ShowOfferInfo(ulong offerId)
    {
        CommonOffer offer = offers.First(offer => offer.Id == offerId);

        // While an offer is being bought or replaced, the player cannot open its window. The window reserves the offer, and the server
        // would reject this if the offer is already sold out.
        if (offer.IsPurchaseInProgress.Value || Refreshing) return;

        offerPopup.SetOffer(this, offer);
        windows.Event(Fsm.Arena.ShopState.ShowItemProductInfo);
    }

    public void Reserve(ulong offerId) => client.Session.ReserveArenaShopOffer(offerId);

    public void AddReservedOffer(CommonOffer offer) => reservedOffer = offer;

    /// <summary>
    /// Ignores an unknown id, but throws if the offer exists while purchases are blocked, so
    /// callers have to check CanPurchase first.
    /// </summary>
    public void Purchase(ulong id, int quantity)
    {
        if (FindOffer(id) is not { } offer) return;
        if (!canPurchase.Value) throw new InvalidOperationException();

        // Read before the wallet spends, so that the request carries the balance from before the
        // payment.
        int toothBank = currencies.Currencies[CurrencyEnum.VictoryToken].Value;
        // The price is for one piece: 3 pieces at 40 tokens cost 120.
        long spendId = wallet.Spend(new Payment(offer.Price * quantity, Spendings.Shop.PurchaseOffer));
        offer.SetIsPurchaseInProgress(true);
        UpdateCanPurchase();
        client.Session.PurchaseArenaShopOffer(id, quantity, offer.Key, toothBank, spendId);
    }

    public void PurchaseCompleted(ulong offerId)
    {
        // The offer may already be gone, in which case there is no flag to clear.
        FindOffer(offerId)?.SetIsPurchaseInProgress(false);
        UpdateCanPurchase();
    }

    public void RemoveOffer(ulong offerId)
    {
        if (FindOffer(offerId) is { } offer) offers.Remove(offer);
        if (reservedOffer?.Id == offerId) reservedOffer = null;
        // If the removed offer was being bought, it no longer counts, and purchases can open
        // again.
        UpdateCanPurchase();
    }

    public void SetOfferQuantity(ulong offerId, int quantity) => FindOffer(offerId)?.SetQuantity(quantity);

    public void TimerService_OnTimerDelegate() => freeRefresh.Request();

    /// <summary>
    /// The price is null until SetVictoryTokensRefreshPrice has run, so that must happen first.
    /// </summary>
    public void RefreshForVictoryTokens() => Refresh(
        CurrencyEnum.VictoryToken, victoryTokenRefreshPrice.Value!, ServiceTypeEnum.pvp_shop_refresh_vtokens, VictoryTokenRefreshIndex);

    public void RefreshForHard() =>
        Refresh(CurrencyEnum.Hard, hardRefreshPrice.Value!, ServiceTypeEnum.pvp_shop_refresh_hard, HardRefreshIndex);

    private void Refresh(CurrencyEnum currency, IPrice price, ServiceTypeEnum service, int index)
    {
        // While new offers are being requested, the player cannot request others, because the next price is unknown until the server has
        // responded.
        if (!canPurchase.Value) return;

        // Spending comes before the flag, because the request needs the spend id, and a failure
        // here leaves the shop unblocked.
        long spendId = wallet.Spend(new Payment(price, Spendings.Arena.ForceShopRefresh));
        refreshingManually = true;
        UpdateCanPurchase();
        client.Session.RefreshArenaShopManually(currency, spendId);
        // Reports the first price unit, provided it is a currency. The index was passed by value,
        // so a later answer from the server cannot alter the reported one.
        if (price.PriceUnits is [ICurrencyPriceUnit cost, ..])
            OxmireAnalytics.Report(() => new EconomyServiceUsage(service, index, cost.CurrencyType, cost.Amount));
    }

    /// <summary>
    /// The reserved offer is searched last, so an offer in the list wins if both have the same id.
    /// It may be null, hence the null check in the comparison.
    /// </summary>
    private CommonOffer? FindOffer(ulong id) => offers.Append(reservedOffer).FirstOrDefault(offer => offer?.Id == id);

    private void UpdateCanPurchase() => canPurchase.Set(!Refreshing && !offers.Any(offer => offer.IsPurchaseInProgress.Value));

    private void CheckLeagueRequirements()
    {
        // Includes the offer in the open window, which may no longer be in the list of offers.
        IEnumerable<ICommonOffer?> watched = [.. offers, offerPopup.Offer.Value];
        // A smaller priority is a higher league. If the offer asks for priority 5, a player whose
        // best league has priority 2 matches (2 <= 5), and one with 7 does not. Without a league
        // yet, the comparison with null is false, so nothing matches. GetLeague throws if the key
        // is unknown.
        foreach (var requirement in watched.SelectMany(offer => offer?.Requirements ?? []).OfType<ArenaLeagueOfferRequirement>())
            requirement.SetMatch(arena.HighestSeasonLeague.Value?.Priority <= arena.GetLeague(requirement.LeagueKey).Priority);
    }
}

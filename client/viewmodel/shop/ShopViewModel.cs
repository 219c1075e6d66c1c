/*
 * Connects the shop window to the shop model. Offers, tab, timer and currencies flow from the
 * models to the view through observable items and mirrored lists, which the constructor sets up.
 * Clicks flow back as calls to the shop model or as events to one of two state machines: places
 * for leaving the shop, windows for what opens inside it. The refresh panel has its own
 * view-model, and this class asks it whether it is open and closes it when needed. Flying
 * currencies are handed to the matching counter.
 */
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>View-model of the shop, with special offers and three tabs for all other offers.</summary>
public sealed class ShopViewModel : NestedStateMachineViewModel<IShopEntryState>, IShopViewModel, IFlyingCurrencyRecieverInternal
{
    private readonly IShopModel shop;
    private readonly IRefreshPanelViewModel refreshPanel;
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly CurrencyViewModel soft;
    private readonly CurrencyViewModel hard;
    private readonly ModelItem<bool> isBrowserButtonActive = new(false);
    private readonly ModelItem<bool> isRefreshButtonActive = new(false);

    public ShopViewModel(
        IShopModel shop,
        IRefreshPanelViewModel refreshPanel,
        IMainStateMachine places,
        INestedStateMachine windows,
        IPlayerCurrenciesViewModel currencies,
        ICountryDefinitionModel country) : base(windows)
    {
        // The fields have to be assigned first, because OpenSoftTab and Mirror, called further
        // down, read the shop field.
        this.shop = shop;
        this.refreshPanel = refreshPanel;
        this.places = places;
        this.windows = windows;
        soft = new CurrencyViewModel(CurrencyEnum.Soft, currencies);
        hard = new CurrencyViewModel(CurrencyEnum.Hard, currencies);
        // The button needs both conditions. HasBrowserShop is read when the country's value is
        // delivered, not observed by itself.
        Bind(country.IsShowBrowserButton, isAllowed => isBrowserButtonActive.Set(isAllowed && shop.HasBrowserShop));
        VendorViewModel = new VendorViewModel(shop.VendorModel);

        TimerViewModel timer = Own(new TimerViewModel(shop.DeliveryTimer, shop.DeliveryTimerTick));
        timer.SetStateRelated<IShopState>(places, windows);
        DeliveryTimer = timer;

        // Select the tab with offers for coins. If the player is already in the shop, keep the tab that is open.
        if (!IsActive.Value) OpenSoftTab();
        // Follows the tab in the model, whoever changes it: Soft and Hard give true, Market gives
        // false.
        Bind(shop.Tab, tab => isRefreshButtonActive.Set(tab != ShopTab.Market));

        SoftCommonOffers = Mirror(shop.SoftCommonOffers);
        HardCommonOffers = Mirror(shop.HardCommonOffers);
        HardOffers = Own(new MirroredList<IHardOffer, HardOfferViewModel>(shop.HardOffers, pack => new(pack))).Items;
        SpecialOffers = Own(new ShownSpecialOffers(shop)).Items;
    }

    public ITimerViewModel DeliveryTimer { get; }

    public bool HasStore => shop.HasStore;

    public IReadOnlyModelItem<ShopTab> Tab => shop.Tab;

    public IReadOnlyModelItem<bool> IsRefreshButtonActive => isRefreshButtonActive;

    public IReadOnlyModelItem<bool> IsRefreshPanelActive => refreshPanel.IsActive;

    public IReadOnlyModelItemList<ICommonOfferViewModel> SoftCommonOffers { get; }

    public IReadOnlyModelItemList<ICommonOfferViewModel> HardCommonOffers { get; }

    public IReadOnlyModelItemList<IHardOfferViewModel> HardOffers { get; }

    public IReadOnlyModelItemList<ISpecialOfferViewModel> SpecialOffers { get; }

    public IVendorViewModel VendorViewModel { get; }

    public ICurrencyViewModel SoftViewModel => soft;

    public ICurrencyViewModel HardViewModel => hard;

    public IReadOnlyModelItem<bool> IsBrowserButtonActive => isBrowserButtonActive;

    public void Leave()
    {
        // Takes one step back per call. With the refresh panel open, the first call only closes
        // the panel, and a second one, once the panel is inactive, leaves the shop.
        if (!IsInteractive.Value) return;
        if (IsRefreshPanelActive.Value) refreshPanel.Leave();
        else places.Event(ShopState.Leave);
    }

    public void Refresh()
    {
        // Does nothing on the Market tab, where the flag is false. Elsewhere the same button works
        // as a toggle, depending on whether the panel is open.
        if (!IsInteractive.Value || !isRefreshButtonActive) return;
        if (IsRefreshPanelActive.Value) refreshPanel.Leave();
        else windows.Event(ShopEntryState.ShowRefresh);
    }

    public void OpenMarketTab()
    {
        // Close the panel in which the player requests new offers, because the packs on this tab cannot be replaced.
        if (IsRefreshPanelActive.Value) refreshPanel.Leave();
        shop.SetTab(ShopTab.Market);
    }

    public void OpenHardTab() => shop.SetTab(ShopTab.Hard);

    public void OpenSoftTab() => shop.SetTab(ShopTab.Soft);

    public void ShowVendorInfoWindow() => shop.ShowVendorInfoWindow();

    /// <summary>
    /// Buys exactly one unit directly. ShowOfferInfo is the call that asks for details of an offer
    /// instead.
    /// </summary>
    public void PurchaseOffer(ulong id) => shop.Purchase(id, 1);

    public void ShowOfferInfo(ulong offerId) => shop.ShowOfferInfo(offerId);

    public void ShowSpecialOfferPopup(ISpecialOfferViewModel specialOfferViewModel, OfferShowEnum source) =>
        shop.ShowSpecialOfferPopup(specialOfferViewModel.Id, source);

    public void OnBrowserButtonClick()
    {
        if (IsBrowserButtonActive.Value) windows.Event(ShopEntryState.ShowBrowserConfirm);
    }

    /// <summary>
    /// Only the currency of the open tab is accepted, and only while the shop is active. The test
    /// singles out Soft, so Market counts like Hard: on either tab, gems give true and coins give
    /// false.
    /// </summary>
    public bool CanRecieve(CurrencyEnum currency) => IsActive.Value && currency == (Tab.Value == ShopTab.Soft ? soft : hard).Type;

    /// <summary>
    /// Does not check the tab or whether the shop is active, so ask CanRecieve first. Exp and
    /// VictoryToken have no counter here and throw, as does a value outside the listed ones,
    /// because the switch has no default.
    /// </summary>
    public void Recieve(FlyingCurrenciesInfo info) => (info.Currency switch
    {
        CurrencyEnum.Soft => soft,
        CurrencyEnum.Hard => hard,
        CurrencyEnum.Exp or CurrencyEnum.VictoryToken =>
            throw new NotImplementedException($"{nameof(ShopViewModel)} can't recieve currency type {info.Currency}"),
    }).Recieve(info);

    /// <summary>
    /// The view-models get the shop's shared CanPurchase item rather than its current value, so
    /// they can follow its changes. Own ties the mirrored list to the lifetime of this view-model.
    /// </summary>
    private IReadOnlyModelItemList<ICommonOfferViewModel> Mirror(IReadOnlyModelItemList<ICommonOffer> offers) =>
        Own(new MirroredList<ICommonOffer, CommonOfferViewModel>(offers, offer => new(offer, shop.CanPurchase))).Items;
}

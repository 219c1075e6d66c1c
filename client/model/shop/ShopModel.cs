using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tutorial;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>Manages the shop in town on the client. Only one purchase or refresh for coins or gems can run at a time.</summary>
public sealed partial class ShopModel(
    IClient client,
    IOfferInfoPopupModelInternal offerInfoPopup,
    ISpecialOfferPopupModelInternal specialOfferPopup,
    INestedStateMachine windows,
    ITimerService timers,
    IWallet wallet,
    IPlayerCurrenciesModelInternal currencies,
    IStore store,
    IAdvertisement advertisement,
    IAdCooldownModelInternal adCooldown,
    ICommonToastSender toasts,
    IClientSettingsStorage settings,
    IDevice device,
    TimeProvider clock) : IShopModelInternal, ITickable
{
    private const string BROWSER_SHOP_URL_KEY = "public_link_browser_shop";

    private readonly ModelItemList<IOfferContent> fbRewardContent = [];
    private readonly ModelItemList<CommonOffer> softCommonOffers = [];
    private readonly ModelItemList<CommonOffer> hardCommonOffers = [];
    private readonly ModelItemList<HardOffer> hardOffers = [];
    private readonly List<Offer> reservedOffers = [];
    private readonly FreeRefresh freeRefresh = new(clock, timers, () => client.Session.ShopTimerTick());
    private readonly ModelItem<IPrice?> softRefreshPrice = new(null);
    private readonly ModelItem<IPrice?> hardRefreshPrice = new(null);
    private readonly VendorModel vendor = new();
    private readonly ModelItem<ShopTab> tab = new(store.IsConnected ? ShopTab.Market : ShopTab.Soft);
    private readonly ModelItem<bool> canPurchase = new(false);
    private ITutorialModel tutorial = null!;
    private bool forceRefreshingInProcess;

    public IReadOnlyModelItemList<IOfferContent> FbRewardContent => fbRewardContent;

    public IReadOnlyModelItemList<ICommonOffer> SoftCommonOffers => softCommonOffers;

    public IReadOnlyModelItemList<ICommonOffer> HardCommonOffers => hardCommonOffers;

    public IReadOnlyModelItemList<IHardOffer> HardOffers => hardOffers;

    public ITimerModel DeliveryTimer => freeRefresh.Timer;

    public IReadOnlyModelItem<IPrice?> SoftRefreshPrice => softRefreshPrice;

    public IReadOnlyModelItem<IPrice?> HardRefreshPrice => hardRefreshPrice;

    public IVendorModel VendorModel => vendor;

    public IReadOnlyModelItem<ShopTab> Tab => tab;

    public IReadOnlyModelItem<bool> CanPurchase => canPurchase;

    public bool HasStore => store.IsConnected;

    public bool HasBrowserShop => BrowserShopLink is not null;

    private string? BrowserShopLink => settings.Get(BROWSER_SHOP_URL_KEY) is { Length: > 0 } link ? link : null;

    private IEnumerable<CommonOffer> CommonOffers => softCommonOffers.Concat(hardCommonOffers);

    /// <summary>
    /// All available offers, including those that the server has reserved for the player. The reserved ones come last, because they are
    /// needed only after a refresh has removed the original offers.
    /// </summary>
    private IEnumerable<Offer> AllOffers => CommonOffers.Concat<Offer>(hardOffers).Concat(specialOffers).Concat(reservedOffers);

    [Inject]
    public void Initialize(ITutorialModel tutorialModel)
    {
        tutorial = tutorialModel;
        freeRefresh.IsPending.Bind(UpdateCanPurchaseOffer);
        hardCurrencyAd.IsAvailable.Bind(UpdateHardCurrencyAdVisible);
    }

    public void SetStartData(ShopStartData data)
    {
        // The new server session has no reserved offers.
        reservedOffers.Clear();
        forceRefreshingInProcess = false;
        HandleRefresh(data.Stock, force: false);
        freeRefresh.Initialize(data.DeliveryTimer);
        hardOffers.Set([.. data.HardOffers]);
        vendor.Set(data.Vendor);

        dailyOffersRefresh.Initialize(data.DailyOfferTimer);
        SetSpecialOffersStartData(data);
    }

    public void SetFBConnectRewardContent(IEnumerable<OfferContent> contents) => fbRewardContent.Set([.. contents]);

    public void SetVendor(VendorData vendor) => this.vendor.Set(vendor);

    public void SetTab(ShopTab tab) => this.tab.Set(tab);

    public void HandleRefresh(ShopStock stock, bool force)
    {
        softCommonOffers.Set([.. stock.SoftOffers.Shuffle()]);
        hardCommonOffers.Set([.. stock.HardOffers.Shuffle()]);
        softRefreshPrice.Set(stock.SoftRefreshPrice);
        hardRefreshPrice.Set(stock.HardRefreshPrice);

        if (force) forceRefreshingInProcess = false;
        else freeRefresh.Complete();
        UpdateCanPurchaseOffer();
    }

    public void DeliveryTimerTick()
    {
        if (client.IsSessionExist) freeRefresh.Request();
    }

    public void RefreshForSoft() => Refresh(CurrencyEnum.Soft, softRefreshPrice.Value);

    public void RefreshForHard() => Refresh(CurrencyEnum.Hard, hardRefreshPrice.Value);

    public bool TryGetOffer(ulong id, [NotNullWhen(true)] out Offer? offer)
    {
        offer = AllOffers.FirstOrDefault(existing => existing.Id == id);
        return offer is not null;
    }

    public void ShowOfferInfo(ulong offerId)
    {
        // The window reserves the offer, and the server would reject this if the offer is already sold out.
        if (CommonOffers.FirstOrDefault(existing => existing.Id == offerId) is not { IsPurchaseInProgress.Value: false } offer) return;
        offerInfoPopup.SetOffer(this, offer);
        windows.Event(ShopEntryState.ShowItemProductInfo);
    }

    public void ShowVendorInfoWindow() => windows.Event(ShopEntryState.ShowVendorInfo);

    public void Reserve(ulong offerId) => client.Session.ReserveOffer(offerId);

    public void AddReservedOffer(Offer offer)
    {
        reservedOffers.RemoveAll(copy => copy.Id == offer.Id);
        reservedOffers.Add(offer);
    }

    public void Purchase(ulong id, int quantity)
    {
        if (!TryGetOffer(id, out Offer? offer)) return;
        if (offer is not CommonOffer)
        {
            Sell(offer);
            return;
        }

        if (!canPurchase) throw new InvalidOperationException();

        ReportPurchase(offer, quantity);
        long spendId = wallet.Spend(new Payment(offer.Price * quantity, Spendings.Shop.PurchaseOffer));
        offer.SetIsPurchaseInProgress(true);
        UpdateCanPurchaseOffer();
        client.Session.PurchaseOffer(id, quantity, spendId);
    }

    public void PurchaseCompleted(ulong id)
    {
        Log.Info($"[{nameof(PurchaseCompleted)}] offer id: {id}");
        if (!TryGetOffer(id, out Offer? offer)) return;

        offer.SetIsPurchaseInProgress(false);
        UpdateCanPurchaseOffer();
        (offer as HardOffer)?.SetPurchased();
        if (offer is SpecialOffer) OxmireAnalytics.Report(() => new DebugSpecialOfferPurchase(offer.Key));
    }

    public void HandleOfferQuantityChange(ulong id, int quantity)
    {
        foreach (CommonOffer offer in AllOffers.OfType<CommonOffer>().Where(existing => existing.Id == id)) offer.SetQuantity(quantity);
    }

    public void RemoveOffer(ulong id)
    {
        Log.Info($"[{nameof(RemoveOffer)}] offer id: {id}");
        reservedOffers.RemoveAll(copy => copy.Id == id);
        if (!TryGetOffer(id, out Offer? offer)) return;

        if (offer is HardOffer pack) hardOffers.Remove(pack);
        if (offer is SpecialOffer special) RemoveSpecialOffer(special);
        if (offer is not CommonOffer common) return;
        softCommonOffers.Remove(common);
        hardCommonOffers.Remove(common);
    }

    public void ResetRequests()
    {
        foreach (Offer offer in AllOffers) offer.SetIsPurchaseInProgress(false);
        forceRefreshingInProcess = false;
        UpdateCanPurchaseOffer();
    }

    public void BrowserConfirm()
    {
        if (BrowserShopLink is { } link)
            device.OpenUrl(string.Format(CultureInfo.InvariantCulture, link, Common.PlayerPrefsWrapper.Credentials.Id));
    }

    private void Sell(Offer offer)
    {
        if (offer.IsPurchaseInProgress.Value) return;

        store.Sell(offer);
        if (!store.IsConnected || offer is not SpecialOffer special) return;
        OxmireAnalytics.Report(() => new MonetizationSpecialOfferConversion(special.Key));
        if (special.DailyOffer)
            OxmireAnalytics.Report(() => new MonetizationSpecialDailyOfferConversion(special.Key, special.DailyOfferIndex));
    }

    private void Refresh(CurrencyEnum currency, IPrice? price)
    {
        if (price is null || forceRefreshingInProcess) return;

        long spendId = wallet.Spend(new Payment(price, Spendings.Shop.ForceRefresh));
        forceRefreshingInProcess = true;
        UpdateCanPurchaseOffer();
        client.Session.RefreshManually(currency, spendId);
        if (price.PriceUnits is [IQuantitativePriceUnit cost, ..])
            OxmireAnalytics.Report(() => new EconomyCityShopRestock(currency, cost.Amount));
    }

    private void UpdateCanPurchaseOffer() => canPurchase.Set(
        !freeRefresh.IsPending.Value && !forceRefreshingInProcess && !CommonOffers.Any(offer => offer.IsPurchaseInProgress.Value));

    /// <summary>
    /// Reports a purchase to analytics. Must be called before the payment, because two of the events contain the player's balance.
    /// </summary>
    private void ReportPurchase(Offer offer, int quantity)
    {
        int soft = currencies.Currencies[CurrencyEnum.Soft].Value;
        int hard = currencies.Currencies[CurrencyEnum.Hard].Value;
        if (softCommonOffers.Contains(offer)) OxmireAnalytics.Report(() => new GoogleEconomyJackSalesSoft(offer.Key, soft));
        if (hardCommonOffers.Contains(offer)) OxmireAnalytics.Report(() => new GoogleEconomyJackSalesHard(offer.Key, hard));
        if (offer.Price.PriceUnits is not [ICurrencyPriceUnit cost, ..]) return;

        int discount = (int)(100 * (offer.Price.Discount?.Value ?? 0));
        OxmireAnalytics.Report(() => new EconomyCityShopDeals(offer.Key, quantity, cost.CurrencyType, discount, vendor.Level.Value));
    }
}

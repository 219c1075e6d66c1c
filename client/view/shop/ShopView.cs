using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Currencies;
using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>The shop in the town, with special offers at the top, three pages below them, and buttons for the open page.</summary>
public sealed class ShopView : DefaultAnimatedView
{
    private readonly Dictionary<ShopTab, ModelItem<bool>> openTabs =
        Enum.GetValues<ShopTab>().ToDictionary(tab => tab, _ => new ModelItem<bool>(false));

    private TextLabel headerText = null!;
    private TextLabel titleText = null!;
    private CurrencyView softCurrencyView = null!;
    private CurrencyView hardCurrencyView = null!;
    private SpecialOfferRow specialOffers = null!;
    private SceneObject vendorPanel = null!;
    private CategoryToggleButton marketTab = null!;
    private CategoryToggleButton hardTab = null!;
    private CategoryToggleButton softTab = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo refreshButton = null!;
    private ButtonInfo browserButton = null!;
    private SceneObject deliveryPanel = null!;

    [SetByCode]
    private IShopViewModel viewModel = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IShopViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(headerText, "shop_label_main");
        softCurrencyView.Initialize(viewModel.SoftViewModel);
        hardCurrencyView.Initialize(viewModel.HardViewModel);
        specialOffers.Initialize(viewModel);
        BindToChangeCollection(viewModel.SpecialOffers, offers => specialOffers.Owner.SetActive(offers.Count > 0));

        marketTab.Initialize(openTabs[ShopTab.Market], viewModel.OpenMarketTab, SoundManager);
        hardTab.Initialize(openTabs[ShopTab.Hard], viewModel.OpenHardTab, SoundManager);
        softTab.Initialize(openTabs[ShopTab.Soft], viewModel.OpenSoftTab, SoundManager);
        if (!viewModel.HasStore) marketTab.Transform.MoveLast();
        Bind(viewModel.Tab, ShowTab);
        BindLocalized(() => titleText.Text = Localization.GetText(TitleKey(viewModel.Tab.Value)), viewModel.Tab);

        BindButton(closeButton, "back", viewModel.Leave);
        BindButton(refreshButton, "shop_button_refresh", viewModel.Refresh);
        BindButton(browserButton, "shop_main_button_paymentproblem", viewModel.OnBrowserButtonClick);
        Get<TimerView>()!.Initialize(viewModel.DeliveryTimer);
        BindWithoutArgument(viewModel.IsRefreshPanelActive, ShowFooter);
        BindWithoutArgument(viewModel.IsBrowserButtonActive, ShowFooter);
    }

    private static string TitleKey(ShopTab tab) => tab switch
    {
        ShopTab.Market => "shop_main_lablel_inapp",
        ShopTab.Hard => "shop_main_label_hard",
        ShopTab.Soft => "shop_main_label_soft",
    };

    private void ShowTab(ShopTab tab)
    {
        foreach ((ShopTab each, ModelItem<bool> isOpen) in openTabs) isOpen.Set(each == tab);
        softCurrencyView.Owner.SetActive(tab == ShopTab.Soft);
        hardCurrencyView.Owner.SetActive(tab != ShopTab.Soft);
        vendorPanel.SetActive(tab != ShopTab.Market);
        ShowFooter();
    }

    /// <summary>
    /// On the pages with goods, shows the refresh button and, unless the refresh panel is open, the time of the next delivery. On the page
    /// with gems, shows the button for payment problems if the browser shop is available.
    /// </summary>
    private void ShowFooter()
    {
        bool isMarket = viewModel.Tab.Value == ShopTab.Market;
        refreshButton.ObjectActive(!isMarket);
        deliveryPanel.SetActive(!isMarket && !viewModel.IsRefreshPanelActive.Value);
        browserButton.ObjectActive(isMarket && viewModel.IsBrowserButtonActive.Value);
    }
}

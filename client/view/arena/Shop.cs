using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.View.Timer;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>The shop of the arena, where players pay with victory tokens.</summary>
public sealed class Shop : DefaultAnimatedView
{
    private TextLabel headerText = null!;
    private TextLabel titleText = null!;
    private TextLabel victoryTokensText = null!;
    private TextLabel noOffersText = null!;
    private TimerView refreshTimer = null!;
    private ScrollView scroll = null!;
    private CommonOfferView offerViewTemplate = null!;
    private ButtonInfo backButtonInfo = null!;
    private ButtonInfo refreshButtonInfo = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(ViewModel.Arena.IShopViewModel shop)
    {
        base.Initialize(shop);
        BindText(headerText, "arena_shop_label_main");
        BindText(titleText, "arena_shop_title");
        BindText(noOffersText, "arena_shop_nooffers");
        BindButton(backButtonInfo, "general_button_back", shop.Back);
        BindButton(refreshButtonInfo, "arena_shop_button_refresh", shop.Refresh);
        BindLocalized(() => refreshTimer.Show(shop.RefreshTimerViewModel, Localization.GetText("arena_shop_refreshtimer")));
        Bind(shop.BackInteractive, backButtonInfo.SetInteractable);
        BindLocalized(() => victoryTokensText.Text = UITextHelper.NumberFormatter.Format(shop.VictoryTokens.Value), shop.VictoryTokens);
        BindToChangeCollection(shop.Offers, offers => noOffersText.Owner.SetActive(offers.Count == 0));
        BindViews(shop.Offers, offer => offerViewTemplate.Clone(tile =>
        {
            tile.Initialize(offer);
            tile.OnClick += shop.ShowOfferInfo;
        }));
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        if (value) scroll.VerticalNormalizedPosition = 1;
    }
}

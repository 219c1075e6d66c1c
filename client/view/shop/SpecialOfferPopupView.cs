using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.View.Shop;

/// <summary>
/// The window about a special offer. If the offer belongs to a group, the player can switch to the other offers of the group.
/// </summary>
public sealed class SpecialOfferPopupView : DefaultAnimatedView
{
    private const string LargeArt = "Textures/Shop/SpecialOffer/Large/ui_shop_specialoffer_large_";

    private Image picture = null!;
    private Image frame = null!;
    private Image footLight = null!;
    private TextLabel titleText = null!;
    private TextLabel nameText = null!;
    private TextTimerView textTimerView = null!;
    private SceneObject discountHolder = null!;
    private TextLabel discountText = null!;
    private CellContentView cellTemplate = null!;
    private ButtonInfo buyButton = null!;
    private TextPriceView textPriceView = null!;
    private AdvancedButton closeButton = null!;
    private SpecialOfferGroupView groupView = null!;
    private SceneObject analyzerPanel = null!;

    [SetByCode]
    private ISpecialOfferPopupViewModel viewModel = null!;

    [Inject]
    public void Initialize(ISpecialOfferPopupViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        closeButton.Setup(viewModel.Close, SoundManager);
        buyButton.Setup(viewModel.Buy, SoundManager);
        groupView.Initialize(viewModel);

        Bind(viewModel.LargeArtKey, ShowArt);
        BindLocalized(ShowTexts, viewModel.SpecialOfferKey, viewModel.Price, viewModel.IsPurchaseInProgress);
        Bind(viewModel.EndTimer, timer =>
        {
            // Hide the timer if it has not started yet, which is possible for the other offers of a group.
            textTimerView.Owner.SetActive(timer is not null);
            if (timer is not null) textTimerView.Initialize(timer);
        });
        Bind(viewModel.Content, contents =>
        {
            bool isAnalyzer = OfferHelper.IsAnalyzer(viewModel.LargeArtKey.Value);
            cellTemplate.ShowOnly(isAnalyzer ? contents.Select(content => new ImageOnlyContent(content)) : contents);
        });
        BindWithoutArgument(viewModel.BuyButtonViewModel.IsInteractive, UpdateBuyButton);
        BindWithoutArgument(viewModel.Group, UpdateBuyButton);
    }

    private void ShowArt(string? art)
    {
        if (art is null) return;

        analyzerPanel.SetActive(OfferHelper.IsAnalyzer(art));
        picture.Sprite = Helper.GetSprite(LargeArt + art);
        frame.Color = OfferHelper.GetOfferLightColor(art);
        (titleText.Color, titleText.FootColor) = OfferHelper.GetOfferHeadlineColors(art);
        footLight.Color = OfferHelper.GetOfferGlowColor(art).WithAlpha(footLight.Color.A);
    }

    private void ShowTexts()
    {
        buyButton.SetText(Localization.GetText(viewModel.IsPurchaseInProgress.Value ? "general_processing" : "general_buy"));
        if (viewModel.SpecialOfferKey.Value is not { } key || viewModel.Price.Value is not { } price) return;

        titleText.Text = Localization.GetText($"{key}_name");
        nameText.Text = Localization.GetText($"{key}_desc");
        textPriceView.Initialize(price);
        discountHolder.SetActive(price.Discount is not null);
        discountText.Text = Localization.GetText("shop_label_discount", $"{price.Discount?.Value:0%}");
    }

    /// <summary>
    /// Enables the buy button. In a group that is sold in order, only the active offer can be bought, but the player can look at the
    /// others.
    /// </summary>
    private void UpdateBuyButton()
    {
        bool isItsTurn = viewModel.Group.Value is not { Type: OfferGroupType.Consecutive } group || group.Selected == group.Active;
        buyButton.Interactable = viewModel.BuyButtonViewModel.IsInteractive.Value && isItsTurn;
    }

    /// <summary>
    /// Shows a part of the offer without its rarity and quantity. Used for the offer with charges for the battle analyzer, whose picture
    /// already lists the contents.
    /// </summary>
    private sealed record ImageOnlyContent(IOfferContentViewModel Content) : ICellContentIconViewModel, ICellContentClickHandlerViewModel
    {
        public string IconSpritePath => Content.IconSpritePath;

        public void OnClick() => Content.OnClick();
    }
}

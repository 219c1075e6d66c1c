using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Without popcorn nobody comes to look: a film or gems bring more of it.</summary>
public sealed class ArenaConfirmWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel messageText = null!;
    private TextLabel videoText = null!;
    private PriceItemView priceView = null!;
    private ButtonInfo adsButtonInfo = null!;
    private ButtonInfo hardButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(IArenaConfirmViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "arena_no_tokens_label");
        BindText(messageText, "arena_no_tokens_message");
        BindLocalized(() => videoText.Text = $"{Localization.GetText("general_refresh_ad_small")} {Helper.GetTextSprite("watch_ad")}");
        BindButton(adsButtonInfo, "arena_get_tokens", viewModel.OnAdsButtonClick);
        BindButton(hardButtonInfo, "arena_buy_tokens", viewModel.OnHardButtonClick);
        BindButton(backButtonInfo, "general_back", viewModel.OnCloseButtonClick);
        priceView.Initialize(viewModel.PriceItemViewModel);
        Bind(viewModel.AdsAvailable, adsButtonInfo.SetInteractable);
    }
}

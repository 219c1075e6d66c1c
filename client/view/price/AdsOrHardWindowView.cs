namespace Brassfold.Cinderlot.View;

/// <summary>The base class of windows that offer something in exchange for a video or gems.</summary>
public abstract class AdsOrHardWindowView<TViewModel>(string title, string message, string watch, string buy)
    : DefaultAnimatedView where TViewModel : class, IAdsOrHardViewModel
{
    private TextLabel titleText = null!;
    private TextLabel messageText = null!;
    private TextLabel videoText = null!;
    private PriceItemView priceView = null!;
    private ButtonInfo adsButtonInfo = null!;
    private ButtonInfo hardButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(TViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, title);
        BindLocalized(() => messageText.Text = Localization.GetText(message, GetMessageArguments(viewModel)));
        BindLocalized(() => videoText.Text = Helper.GetFilmText(Localization, "general_refresh_ad_small"));
        BindButton(adsButtonInfo, watch, viewModel.OnAdsButtonClick);
        BindButton(hardButtonInfo, buy, viewModel.OnHardButtonClick);
        BindButton(backButtonInfo, "close", viewModel.OnCloseButtonClick);
        priceView.Initialize(viewModel.PriceItemViewModel);
        Bind(viewModel.AdsAvailable, adsButtonInfo.SetInteractable);
    }

    /// <summary>Returns the values for the placeholders of the message.</summary>
    protected virtual object[] GetMessageArguments(TViewModel viewModel) => [];
}

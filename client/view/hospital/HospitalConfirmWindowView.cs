using Brassfold.Cinderlot.ViewModel.Hospital;

namespace Brassfold.Cinderlot.View.Hospital;

/// <summary>Asks whether a film or gems shall heal the chosen hero.</summary>
public sealed class HospitalConfirmWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel messageText = null!;
    private TextLabel videoText = null!;
    private PriceItemView priceView = null!;
    private ButtonInfo adsButtonInfo = null!;
    private ButtonInfo hardButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(IHospitalConfirmViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "hospital_heal_any_confirmation_label");
        BindText(messageText, "hospital_heal_any_confirmation_message");
        BindLocalized(() => videoText.Text = $"{Localization.GetText("general_refresh_ad_small")} {Helper.GetTextSprite("watch_ad")}");
        BindButton(adsButtonInfo, "hospital_heal_merc", viewModel.OnAdsButtonClick);
        BindButton(hardButtonInfo, "hospital_heal_merc", viewModel.OnHardButtonClick);
        BindButton(backButtonInfo, "close", viewModel.OnCloseButtonClick);
        priceView.Initialize(viewModel.PriceItemViewModel);
        Bind(viewModel.AdsAvailable, adsButtonInfo.SetInteractable);
    }
}

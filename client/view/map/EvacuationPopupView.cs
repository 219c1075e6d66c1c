using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Offers a flight home in exchange for aviation fuel or a video. The next video may be available only after a while.</summary>
public sealed class EvacuationPopupView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private ButtonInfo evacuateForPaymentButton = null!;
    private TextLabel paymentText = null!;
    private SceneObject adsOption = null!;
    private ButtonInfo evacuateForAdsButton = null!;
    private TextLabel adsText = null!;
    private ButtonInfo closeButton = null!;

    [SetByCode]
    private IEvacuationPopupViewModel viewModel = null!;

    [Inject]
    public void Initialize(IEvacuationPopupViewModel evacuation)
    {
        viewModel = evacuation;
        base.Initialize(evacuation);
        BindText(titleText, "map_evacuation_label_main");
        BindButton(evacuateForPaymentButton, "map_evacuation_button_return", evacuation.EvacuateForPayment);
        BindButton(evacuateForAdsButton, "map_evacuation_button_return", evacuation.EvacuateForAds);
        BindButton(closeButton, "close", evacuation.Close);
        evacuateForAdsButton.Button.SetDisabledAction(evacuation.EvacuateForAds);
        BindWithoutArgument(evacuation.Price.Price, ShowPrice);
        BindWithoutArgument(evacuation.FlightsLeft, ShowPrice);
    }

    protected override void OnFixedStep()
    {
        TimeSpan wait = viewModel.NextAdsReturnTime - Time.UtcNow;
        bool canWatch = viewModel.IsEvacuateForAdsInteractive.Value;
        adsOption.SetActive(canWatch || wait > TimeSpan.Zero);
        evacuateForAdsButton.Interactable = canWatch && wait <= TimeSpan.Zero;
        adsText.Text = wait > TimeSpan.Zero
            ? Helper.GetTimeText(Helper.GetTimeSymbols(Localization), wait)
            : Helper.GetFilmText(Localization);
    }

    private void ShowPrice()
    {
        if (viewModel.Price.Price.Value is not { } price) return;

        string amount = $"{((IQuantitativePriceUnit)price.PriceUnits.Single()).Amount}";
        paymentText.Text =
            $"{(viewModel.FlightsLeft.Value > 0 ? amount : amount.Color(UIColors.Red))} {Helper.GetTextSprite("questitem_aviafuel")}";
    }
}

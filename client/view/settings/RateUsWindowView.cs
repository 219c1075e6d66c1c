using Brassfold.Cinderlot.ViewModel.RateUs;

namespace Brassfold.Cinderlot.View.RateUs;

/// <summary>Asks the player to rate the game in the store or on its web page.</summary>
public sealed class RateUsWindowView : DefaultAnimatedView
{
    private TextLabel headerLabel = null!;
    private TextLabel mainTextLabel = null!;
    private ButtonInfo maybeLater = null!;
    private ButtonInfo rateUs = null!;

    [Inject]
    public void Initialize(IRateUsWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(headerLabel, "rateus_label_main");
        BindText(mainTextLabel, "rateus_text_main");
        BindButton(maybeLater, "rateus_button_later", viewModel.MaybeLaterButtonClicked);
        BindButton(rateUs, "rateus_button_rate", viewModel.RateUsButtonClicked);
    }
}

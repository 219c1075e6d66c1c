using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The last card in the garage, which offers another car.</summary>
public sealed class BuyNewCarItem : BaseBindableBehaviour
{
    private TextLabel nameText = null!;
    private TextLabel timerTitleText = null!;
    private ButtonInfo buyButtonInfo = null!;

    [Inject]
    public void Initialize(IGarageViewModel viewModel)
    {
        BindText(nameText, "expedition_garage_label_buy");
        BindText(timerTitleText, "expedition_garage_buy");
        BindButton(buyButtonInfo, "buy", viewModel.BuyNewCarClick);
    }
}

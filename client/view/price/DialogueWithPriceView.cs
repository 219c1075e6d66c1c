using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.View;

/// <summary>The window for questions that the player accepts by paying a price.</summary>
public sealed class DialogueWithPriceView : DialogueView
{
    private PriceItemView priceItemView = null!;
    private Image pricePlate = null!;

    [Inject]
    public void Initialize(IDialogueWithPriceViewModel viewModel)
    {
        ViewModel = viewModel;
        priceItemView.Initialize(viewModel.Price);
        Bind(viewModel.Price.CanPayPrice, canPay => pricePlate.Sprite = Helper.GetSprite(canPay ? "kit/price" : "kit/price_short"));
    }
}

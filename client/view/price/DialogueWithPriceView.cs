using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.View;

/// <summary>The window of every question whose "yes" costs something.</summary>
public sealed class DialogueWithPriceView : DialogueView
{
    private PriceItemView priceItemView = null!;

    [Inject]
    public void Initialize(IDialogueWithPriceViewModel viewModel)
    {
        ViewModel = viewModel;
        priceItemView.Initialize(viewModel.Price);
    }
}

using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows the time until the next recruits arrive. In the tavern, the timer also requests them, even if it is hidden.</summary>
public sealed class TavernTimerProgressCalculator : BaseBindableBehaviour
{
    private TimerView deliveryTimer = null!;
    private TextLabel timerMessateText = null!;

    [Inject]
    public void Initialize(ITavernViewModel viewModel)
    {
        BindText(timerMessateText, "bar_label_new_recruits");
        deliveryTimer.Initialize(viewModel.DeliveryTimer);
    }
}

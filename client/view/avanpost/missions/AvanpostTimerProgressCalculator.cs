using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Counts down to the next free board of jobs.</summary>
public sealed class AvanpostTimerProgressCalculator : BaseBindableBehaviour
{
    private TextLabel textMessage = null!;
    private TimerView deliveryTimer = null!;

    [Inject]
    public void Initialize(IAvanpostViewModel outpost)
    {
        BindText(textMessage, "jobsboard_refresh_timer");
        deliveryTimer.Initialize(outpost.DeliveryTimer);
    }
}

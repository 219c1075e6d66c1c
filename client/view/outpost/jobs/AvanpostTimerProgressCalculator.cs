using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows the time until the notice board gets new missions for free.</summary>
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

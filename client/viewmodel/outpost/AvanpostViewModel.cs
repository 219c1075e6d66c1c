using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IAvanpostViewModel : IInteractableViewModel
{
    INewNotificationViewModel MissionsNewNotification { get; }
    INewNotificationViewModel NpcNewNotification { get; }
    ITimerViewModel DeliveryTimer { get; }
    void BackButtonPressed();
    void ToNpc();
    void ToMissions();
}

/// <summary>
/// View-model of the outpost's main window, which leads to the missions and to the people. Badges show what is new there.
/// </summary>
public sealed class AvanpostViewModel : NestedStateMachineViewModel<IAvanpostState>, IAvanpostViewModel
{
    private readonly INestedStateMachine windows;

    public AvanpostViewModel(
        IMainStateMachine places, INestedStateMachine windows, IAvanpostModel avanpost, INpcWindowModel people,
        INewNotificationProvider markers)
        : base(windows)
    {
        this.windows = windows;
        MissionsNewNotification =
            Own(new FlaggedNotificationViewModel(markers, NewNotificationEntityEnum.Mission, avanpost.MissionsRefreshAvailable));
        NpcNewNotification = Own(new FlaggedNotificationViewModel(markers, NewNotificationEntityEnum.Npc, people.Notification));

        TimerViewModel timer = Own(new TimerViewModel(avanpost.DeliveryTimer, avanpost.DeliveryTimerTick));
        timer.SetStateRelated<IMissionsState>(places, windows);
        DeliveryTimer = timer;
    }

    public INewNotificationViewModel MissionsNewNotification { get; }

    public INewNotificationViewModel NpcNewNotification { get; }

    public ITimerViewModel DeliveryTimer { get; }

    public void BackButtonPressed() => windows.Event(ClosableState.CloseButton);

    public void ToNpc() => windows.Event(AvanpostState.ToNpc);

    public void ToMissions() => windows.Event(AvanpostState.ToMissions);
}

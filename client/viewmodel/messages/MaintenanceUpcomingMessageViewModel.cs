using Brassfold.Cinderlot.Model.Loading;

namespace Brassfold.Common.ViewModel;

public interface IMaintenanceUpcomingMessageViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<DateTime> MaintenanceSince { get; }
    IReadOnlyModelItem<DateTime> MaintenanceUntil { get; }
    IReadOnlyModelItem<bool> AcceptInteractable { get; }

    void Accept();
}

/// <summary>View-model of the message that announces maintenance. The times are in UTC.</summary>
/// <remarks>Part of the public API. The game itself does not show this message.</remarks>
public sealed class MaintenanceUpcomingMessageViewModel(INestedStateMachine windows, IGameLoadStateManager loadStateManager)
    : NestedStateMachineViewModel<IServerMaintenanceUpcomingState>(windows), IMaintenanceUpcomingMessageViewModel
{
    private readonly ModelItem<DateTime> maintenanceSince = new(default);
    private readonly ModelItem<DateTime> maintenanceUntil = new(default);

    public IReadOnlyModelItem<DateTime> MaintenanceSince => maintenanceSince;

    public IReadOnlyModelItem<DateTime> MaintenanceUntil => maintenanceUntil;

    public IReadOnlyModelItem<bool> AcceptInteractable { get; } = new ModelItem<bool>(true);

    public void Accept()
    {
        if (this.TakesInput()) windows.Event(ServerMaintenanceUpcomingState.Accept, requireTransition: false);
    }

    protected override void Enter()
    {
        maintenanceSince.Set(loadStateManager.Maintenance?.Since ?? default);
        maintenanceUntil.Set(loadStateManager.Maintenance?.Until ?? default);
    }
}

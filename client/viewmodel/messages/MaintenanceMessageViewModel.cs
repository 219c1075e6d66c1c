using Brassfold.Cinderlot.Model.Loading;

namespace Brassfold.Common.ViewModel;

public interface IMaintenanceMessageViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<DateTime> MaintenanceUntil { get; }
}

/// <summary>View-model of the message that the server is closed for maintenance. The time of its end is in UTC.</summary>
public sealed class MaintenanceMessageViewModel(IReadOnlyNestedStateMachine windows, IGameLoadStateManager loadStateManager)
    : NestedStateMachineViewModel<IServerMaintenanceState>(windows), IMaintenanceMessageViewModel
{
    private readonly ModelItem<DateTime> maintenanceUntil = new(default);

    public IReadOnlyModelItem<DateTime> MaintenanceUntil => maintenanceUntil;

    protected override void Enter() => maintenanceUntil.Set(loadStateManager.Maintenance?.Until ?? default);
}

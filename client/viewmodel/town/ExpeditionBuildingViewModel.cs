using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IExpeditionBuildingViewModel : IBuildingViewModel
{
    /// <summary>Whether a car has returned and must be unloaded. Its squad is still in the car.</summary>
    IReadOnlyModelItem<bool> IsAnyCarLoaded { get; }

    /// <summary>Whether a car is in the garage, loaded or not.</summary>
    IReadOnlyModelItem<bool> IsAnyCarHome { get; }
}

/// <summary>View-model of the garage in town. A badge shows that a car has returned and must be unloaded.</summary>
public sealed class ExpeditionBuildingViewModel(
    IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places, IGarageModel garage,
    TimeProvider clock)
    : BuildingViewModel(downtown, town.GetBuilding(BuildingType.Expedition), markers, places, DowntownState.OpenExpedition),
        IExpeditionBuildingViewModel, ITickable
{
    private readonly ModelItem<bool> isAnyCarLoaded = new(false);
    private readonly ModelItem<bool> isAnyCarHome = new(false);

    public IReadOnlyModelItem<bool> IsAnyCarLoaded => isAnyCarLoaded;

    public IReadOnlyModelItem<bool> IsAnyCarHome => isAnyCarHome;

    public void Tick()
    {
        long now = clock.GetLocalNow().Ticks;

        // A squad without fuel can push its car home. The server sends no message when the car arrives, so the arrival is calculated from
        // the return time.
        isAnyCarLoaded.Set(garage.AllCars.Any(car =>
            car.State.Value == CarState.WaitForUnload || (car.State.Value == CarState.Pushing && car.ReturningTime <= now)));
        isAnyCarHome.Set(isAnyCarLoaded.Value || garage.AvailableCars.Value > 0);
    }
}

using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IExpeditionBuildingViewModel : IBuildingViewModel
{
    /// <summary>Whether a car waits to be unloaded, with its squad still aboard.</summary>
    IReadOnlyModelItem<bool> IsAnyCarLoaded { get; }

    /// <summary>Whether any car is there, with or without loot.</summary>
    IReadOnlyModelItem<bool> IsAnyCarHome { get; }
}

/// <summary>The door of the garage, flagged while a car waits there with its loot.</summary>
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

        // A car that is pushed home arrives by the clock alone.
        isAnyCarLoaded.Set(garage.AllCars.Any(car =>
            car.State.Value == CarState.WaitForUnload || (car.State.Value == CarState.Pushing && car.ReturningTime <= now)));
        isAnyCarHome.Set(isAnyCarLoaded.Value || garage.AvailableCars.Value > 0);
    }
}

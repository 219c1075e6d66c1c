using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IExpeditionBuildingViewModel : IBuildingViewModel
{
    /// <summary>Whether a car waits to be unloaded, with its squad still aboard.</summary>
    IReadOnlyModelItem<bool> IsAnyCarLoaded { get; }
}

/// <summary>The door of the garage, flagged while a car waits there with its loot.</summary>
public sealed class ExpeditionBuildingViewModel : BuildingViewModel, IExpeditionBuildingViewModel
{
    private readonly ModelItem<bool> isAnyCarLoaded = new(false);

    public ExpeditionBuildingViewModel(
        IDowntownViewModel downtown, IDowntownModel town, INewNotificationProvider markers, IMainStateMachine places, IGarageModel garage)
        : base(downtown, town.GetBuilding(BuildingType.Expedition), markers, places, DowntownState.OpenExpedition) =>
        BindToAddItem(garage.AllCars, car => BindWithoutArgument(car.State, () =>
            isAnyCarLoaded.Set(garage.AllCars.Any(each => each.State.Value == CarState.WaitForUnload))));

    public IReadOnlyModelItem<bool> IsAnyCarLoaded => isAnyCarLoaded;
}

using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IBuildingViewModel : IInteractableViewModel
{
    BuildingType Type { get; }
    string NameKey { get; }

    /// <summary>
    /// The building's "new" badge, which is active from the time when the building is unlocked until the player opens it.
    /// </summary>
    INewNotificationViewModel NewNotification { get; }

    IReadOnlyModelItem<bool> IsLocked { get; }

    void Open();

    /// <summary>Shows a message that says when the building will be unlocked.</summary>
    void ExplainLock();
}

/// <summary>View-model of a building in town, which opens one of the game's screens.</summary>
public abstract class BuildingViewModel : BaseBindable, IBuildingViewModel
{
    private readonly IDowntownViewModel downtown;
    private readonly IBuilding building;
    private readonly INewNotificationProvider markers;
    private readonly IStateMachine stateMachine;
    private readonly EventArgs openEvent;

    protected BuildingViewModel(
        IDowntownViewModel downtown, IBuilding building, INewNotificationProvider markers, IStateMachine stateMachine, EventArgs openEvent)
    {
        this.downtown = downtown;
        this.building = building;
        this.markers = markers;
        this.stateMachine = stateMachine;
        this.openEvent = openEvent;
        NewNotification = Own(
            new NewNotificationViewModel(markers, NewNotificationEntityEnum.Building, predicate: key => key == building.EntityKey));

        // Remove the badge when the screen opens, not when the player clicks the building, because a daily task can also open the screen.
        Type place = StateOf(building.Type);
        stateMachine.OnStateChanged += MarkAsVisited;
        OnUnbind(() => stateMachine.OnStateChanged -= MarkAsVisited);

        void MarkAsVisited(Type? from, Type to, Args? args)
        {
            if (to == place) markers.SetEntityDisplayed(building);
        }
    }

    public BuildingType Type => building.Type;

    public string NameKey => $"downtown_building_name_{building.EntityKey}";

    public INewNotificationViewModel NewNotification { get; }

    public IReadOnlyModelItem<bool> IsLocked => building.Locked;

    public IReadOnlyModelItem<bool> IsInteractive => downtown.IsInteractive;

    public IReadOnlyModelItem<bool> IsActive => downtown.IsActive;

    public void Open() => stateMachine.Event(openEvent);

    public void ExplainLock() => downtown.ExplainLock(Type);

    /// <summary>
    /// Creates a badge that is active while the building contains something new, such as a mission. A locked building has no badge.
    /// </summary>
    protected INewNotificationViewModel CreateNewsBadge(NewNotificationEntityEnum kind, Func<bool>? hasOtherNews = null)
    {
        NewNotificationViewModel flag = Own(new NewNotificationViewModel(
            markers,
            kind,
            predicate: _ => !IsLocked.Value,
            secondaryFallbackPredicate: () => !IsLocked.Value && hasOtherNews?.Invoke() == true));
        BindWithoutArgument(IsLocked, flag.ForceUpdate);
        return flag;
    }

    private static Type StateOf(BuildingType door) => door switch
    {
        BuildingType.Manor => typeof(ManorState),
        BuildingType.Bar => typeof(BarState),
        BuildingType.Expedition => typeof(ExpeditionState),
        BuildingType.Hospital => typeof(HospitalState),
        BuildingType.Workshop => typeof(WorkshopState),
        BuildingType.Shop => typeof(Model.Fsm.Shop.ShopState),
        BuildingType.Avanpost => typeof(AvanpostState),
        BuildingType.Missions => typeof(MissionsState),
        BuildingType.Arena => typeof(ArenaState),
        BuildingType.Warehouse => typeof(WarehouseState),
    };
}

using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Downtown;

public interface IBuildingViewModel : IInteractableViewModel
{
    BuildingType Type { get; }
    string NameKey { get; }

    /// <summary>On from the unlocking until the first visit.</summary>
    INewNotificationViewModel NewNotification { get; }

    IReadOnlyModelItem<bool> IsLocked { get; }

    void Open();

    /// <summary>Tells the player what the building waits for.</summary>
    void ExplainLock();
}

/// <summary>The door to one of the town's places.</summary>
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
    }

    public BuildingType Type => building.Type;

    public string NameKey => $"downtown_building_name_{building.EntityKey}";

    public INewNotificationViewModel NewNotification { get; }

    public IReadOnlyModelItem<bool> IsLocked => building.Locked;

    public IReadOnlyModelItem<bool> IsInteractive => downtown.IsInteractive;

    public IReadOnlyModelItem<bool> IsActive => downtown.IsActive;

    public void Open()
    {
        if (IsInteractive.Value) markers.SetEntityDisplayed(building);
        stateMachine.Event(openEvent);
    }

    public void ExplainLock() => downtown.ExplainLock(Type);

    /// <summary>A flag for the news behind this door. A locked building has none.</summary>
    protected INewNotificationViewModel FlagNews(NewNotificationEntityEnum kind, Func<bool>? hasOtherNews = null)
    {
        NewNotificationViewModel flag = Own(new NewNotificationViewModel(
            markers,
            kind,
            predicate: _ => !IsLocked.Value,
            secondaryFallbackPredicate: () => !IsLocked.Value && hasOtherNews?.Invoke() == true));
        BindWithoutArgument(IsLocked, flag.ForceUpdate);
        return flag;
    }
}

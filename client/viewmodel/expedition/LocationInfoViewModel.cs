using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ILocationInfoViewModel : IDisposable
{
    Location Location { get; }
    INewNotificationViewModel NewNotification { get; }

    /// <summary>Whether the fuel is enough for the trip and at least one step on the map.</summary>
    IReadOnlyModelItem<bool> EnoughFuel { get; }

    IReadOnlyModelItem<int> MovementCost { get; }
    IReadOnlyModelItem<bool> IsGoOnMapInteractive { get; }

    /// <summary>Whether the player can make progress with the daily hunt in this location.</summary>
    IReadOnlyModelItem<bool> IsShowDailiesIcon { get; }

    void GoOnMap();
}

/// <summary>View-model of a location in the list, with the button that starts the expedition.</summary>
public sealed class LocationInfoViewModel : BaseBindable, ILocationInfoViewModel
{
    private readonly IGarageModel garage;
    private readonly IExpeditionViewModel expedition;
    private readonly IAvanpostModel outpost;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly IMainStateMachine places;
    private readonly IDailyQuestsModel dailies;
    private readonly ITutorialModel tutorial;
    private readonly INewNotificationProvider markers;
    private readonly ModelItem<bool> enoughFuel = new(false);
    private readonly ModelItem<int> movementCost = new(0);
    private readonly ModelItem<bool> isShowDailiesIcon = new(false);

    public LocationInfoViewModel(
        Location location,
        IGarageModel garage,
        IExpeditionViewModel expedition,
        IAvanpostModel outpost,
        IToastNotificationsViewModelInternal toasts,
        IMainStateMachine places,
        IDailyQuestsModel dailies,
        ITutorialModel tutorial,
        INewNotificationProvider markers)
    {
        Location = location;
        this.garage = garage;
        this.expedition = expedition;
        this.outpost = outpost;
        this.toasts = toasts;
        this.places = places;
        this.dailies = dailies;
        this.tutorial = tutorial;
        this.markers = markers;
        NewNotification = Own(new NewNotificationViewModel(markers, location.EntityType, predicate: key => key == location.EntityKey));
        if (!location.IsNew) markers.SetEntityDisplayed(location);

        Own(new BindingGroup()).FollowAll([garage.FuelForTrip, garage.CarsStats[CarStatsEnum.Engine]], CheckFuel);
        dailies.TaskChanged += UpdateHuntTask;
        OnUnbind(() => dailies.TaskChanged -= UpdateHuntTask);
        BindWithoutArgument(tutorial.IsCanShowDailyQuestsButton, () => UpdateHuntTask(TaskTypeEnum.none));
    }

    public Location Location { get; }
    public INewNotificationViewModel NewNotification { get; }
    public IReadOnlyModelItem<bool> EnoughFuel => enoughFuel;
    public IReadOnlyModelItem<int> MovementCost => movementCost;
    public IReadOnlyModelItem<bool> IsGoOnMapInteractive => enoughFuel;
    public IReadOnlyModelItem<bool> IsShowDailiesIcon => isShowDailiesIcon;

    public void GoOnMap()
    {
        // Ignore the second click of a double click, because the expedition has already started.
        if (places.CurrentState is not IExpeditionState) return;

        // Ignore the click while the client waits for the response to the start of a mission. The mission may use the same car and heroes.
        if (outpost.AcceptingMissionInProcess.Value) return;

        markers.SetEntityDisplayed(Location);
        if (!enoughFuel)
        {
            toasts.AddNotStackableToast("expedition_dest_text_nofuel", this);
            return;
        }

        // The car and all heroes of the squad can have left on a mission since they were selected.
        if (!expedition.TrySelectFreeCar())
        {
            toasts.AddNotStackableToast("expedition_carwarning_label_main", this);
            return;
        }

        if (garage.HeroesForReserve.All(seat => seat.Value is null))
        {
            toasts.AddNotStackableToast("expedition_squadwarning_empty_msg", this);
            return;
        }

        // Close the screen first, because this saves the selected squad. The start of the expedition then clears the selection.
        places.Event(SelectLocationState.GoToMap);
        garage.GoOnMap(Location);
    }

    private void CheckFuel()
    {
        movementCost.Set(MapHelper.MovementCost(Location.Key, Location.MovementCost, garage.CarsStats[CarStatsEnum.Engine].Value));
        enoughFuel.Set(garage.FuelForTrip.Value >= movementCost.Value + Location.TravelCost);
    }

    private void UpdateHuntTask(TaskTypeEnum changed)
    {
        if (changed is not (TaskTypeEnum.none or TaskTypeEnum.task_hunt)) return;

        // Show the icon only if the daily tasks are unlocked, because the server sends them earlier.
        ITaskInfoModel? hunt = dailies.Day.TaskList
            .FirstOrDefault(task => task.TaskTypeEnum == TaskTypeEnum.task_hunt && Location.Factions.Contains(task.Meta));
        isShowDailiesIcon.Set(
            tutorial.IsCanShowDailyQuestsButton.Value && hunt?.TaskTiers.Any(tier => hunt.Progress.Value < tier.Difficulty) == true);
    }
}

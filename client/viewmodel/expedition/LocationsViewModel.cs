using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface ILocationsViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<ILocationInfoViewModel> AvailableLocations { get; }
    IReadOnlyModelItem<int> CurrentExpeditionFuelCount { get; }
    INewNotificationViewModel NewLocationsNotifier { get; }

    /// <summary>
    /// The number of locations in the game, including locked ones. A location to which the player cannot return is not counted.
    /// </summary>
    int LocationsCount { get; }

    /// <summary>The key of the location or town where the followed quest continues. Empty if the quest log is empty.</summary>
    string QuestLocation { get; }

    void BackButton();
}

/// <summary>View-model of the list of locations that the player can visit.</summary>
public sealed class LocationsViewModel : NestedStateMachineViewModel<ISelectLocationState>, ILocationsViewModel
{
    private readonly INestedStateMachine windows;
    private readonly ILocationsModel locations;
    private readonly IQuestManager quests;

    public LocationsViewModel(
        INestedStateMachine windows,
        IMainStateMachine places,
        ILocationsModel locations,
        IGarageModel garage,
        IExpeditionViewModel expedition,
        IAvanpostModel outpost,
        IDailyQuestsModel dailies,
        IQuestManager quests,
        ITutorialModel tutorial,
        IToastNotificationsViewModelInternal toasts,
        INewNotificationProvider markers) : base(windows)
    {
        this.windows = windows;
        this.locations = locations;
        this.quests = quests;
        CurrentExpeditionFuelCount = garage.FuelForTrip;
        AvailableLocations = Own(new MirroredList<Location, LocationInfoViewModel>(
            locations.Locations, location => new(location, garage, expedition, outpost, toasts, places, dailies, tutorial, markers))).Items;
        NewLocationsNotifier = Own(new NewNotificationViewModel(markers, NewNotificationEntityEnum.Location));
    }

    public IReadOnlyModelItemList<ILocationInfoViewModel> AvailableLocations { get; }
    public IReadOnlyModelItem<int> CurrentExpeditionFuelCount { get; }
    public INewNotificationViewModel NewLocationsNotifier { get; }

    // Do not count the location of the first tutorial after the player has left it, because players cannot return there.
    public int LocationsCount => locations.Locations.Any(location => location.Key == MapHelper.TutorialMapKey)
        ? locations.LocationsCount
        : locations.LocationsCount - 1;

    public string QuestLocation => quests.Logs.FirstOrDefault(log => log.ID == quests.FavoriteQuestId.Value)?.LocationKey.Value ?? "";

    public void BackButton() => windows.Event(ClosableState.CloseButton);
}

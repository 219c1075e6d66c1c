using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel.Mainscreen;

public interface IMainscreenViewModel : IInteractableViewModel, IFavouriteQuestViewModel
{
    IReadOnlyModelItem<bool> ShopIsLocked { get; }

    void OpenQuestLog();
}

/// <summary>View-model of the town's header and footer, with the quest that the player follows.</summary>
public sealed class MainscreenViewModel : NestedStateMachineViewModel<IDowntownEntryState>, IMainscreenViewModel
{
    private readonly OwnedItem<QuestLogItemViewModel> favoriteQuest = new();
    private readonly INestedStateMachine windows;

    public MainscreenViewModel(INestedStateMachine windows, IDowntownModel town, IQuestManager quests, INewNotificationProvider markers)
        : base(windows)
    {
        this.windows = windows;
        Own(favoriteQuest);
        ShopIsLocked = town.GetBuilding(BuildingType.Shop).Locked;

        // Search the followed quest again whenever the log changes, because it can be shown only while the log contains it.
        BindToChangeCollection(quests.Logs, _ => FindFavorite());
        BindWithoutArgument(quests.FavoriteQuestId, FindFavorite);

        void FindFavorite()
        {
            IQuestLog? log = quests.Logs.FirstOrDefault(each => each.ID == quests.FavoriteQuestId.Value);
            favoriteQuest.Set(log is null ? null : new QuestLogItemViewModel(log, markers));
        }
    }

    public IReadOnlyModelItem<bool> ShopIsLocked { get; }

    public IReadOnlyModelItem<IQuestLogItemViewModel?> FavoriteQuest => favoriteQuest;

    public void OpenQuestLog() => windows.Event(DowntownEntryState.OpenQuestLog);

    public void OnQuestClick() => OpenQuestLog();
}

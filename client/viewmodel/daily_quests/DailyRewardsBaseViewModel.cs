using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.DailyQuests;

public interface IDailyRewardsBaseViewModel : IViewModel
{
    event Action OnInitCompleted;

    IReadOnlyModelItem<ITimerModel?> Timer { get; }
    IReadOnlyModelItem<int> Score { get; }
    IReadOnlyModelItem<int> RewardedScore { get; }
    IReadOnlyModelItem<GroupProgress> Progress { get; }
    IReadOnlyModelItemList<IDailyChestViewModel> Chests { get; }

    /// <summary>The "new" badge on the tab of these tasks. Active while a chest is ready and the player has not seen it yet.</summary>
    /// <remarks>When the client receives the tasks again, for example after a reconnect, all chests count as not seen.</remarks>
    INewNotificationViewModel NewNotification { get; }

    DailyGroupEnum GroupEnum { get; }
}

/// <summary>View-model of a progress bar with its chests. It is active while its tab is visible.</summary>
public abstract class DailyRewardsBaseViewModel : BaseBindable, IDailyRewardsBaseViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ITaskGroupModel group;

    protected DailyRewardsBaseViewModel(
        DailyGroupEnum groupEnum,
        ITaskGroupModel group,
        INestedStateMachine windows,
        IDropPoolModel dropPool,
        INewNotificationProvider markers,
        ICombinedActivitiesWindowViewModel window,
        IDailyQuestsWindowViewModel page)
    {
        this.group = group;
        GroupEnum = groupEnum;
        Chests = Own(new MirroredList<IRewardInfoModel, IDailyChestViewModel>(group.RewardsList, CreateChest)).Items;
        NewNotification = Own(new NewNotificationViewModel(
            markers, NewNotificationEntityEnum.DailyQuests, predicate: key => ReadyRewards.Any(reward => reward.Key == key)));

        group.OnInitCompleted += ResetBadges;
        OnUnbind(() => group.OnInitCompleted -= ResetBadges);
        BindWithoutArgument(group.RewardedScore, NewNotification.ForceUpdate);
        BindWithoutArgument(group.Score, NewNotification.ForceUpdate);
        foreach (IReadOnlyModelItem item in (IReadOnlyModelItem[])[window.IsActive, window.Tab, page.Tab])
            BindWithoutArgument(item, UpdateActive);

        DailyChestViewModel CreateChest(IRewardInfoModel reward) =>
            new(reward, group, chest => page.OnClickChest(chest, groupEnum), ShowDrops);

        void ResetBadges() => markers.ClearEntityDisplayed(NewNotificationEntityEnum.DailyQuests);

        void UpdateActive()
        {
            isActive.Set(window.IsActive.Value && window.Tab.Value == CombinedActivitiesEnum.Daily && page.Tab.Value == groupEnum);
            if (isActive.Value) markers.SetEntitiesDisplayed(ReadyRewards);
            NewNotification.ForceUpdate();
        }

        void ShowDrops(IChestItem chest)
        {
            dropPool.ShowDropPool(chest);
            windows.Event(ItemInfoState.ToDropInfo);
        }
    }

    public event Action OnInitCompleted
    {
        add => group.OnInitCompleted += value;
        remove => group.OnInitCompleted -= value;
    }

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<ITimerModel?> Timer => group.Timer;

    public IReadOnlyModelItem<int> Score => group.Score;

    public IReadOnlyModelItem<int> RewardedScore => group.RewardedScore;

    public IReadOnlyModelItem<GroupProgress> Progress => group.Progress;

    public IReadOnlyModelItemList<IDailyChestViewModel> Chests { get; }

    public INewNotificationViewModel NewNotification { get; }

    public DailyGroupEnum GroupEnum { get; }

    private IEnumerable<IRewardInfoModel> ReadyRewards =>
        Chests.Where(chest => chest.State == DailyChestStateEnum.Ready).Select(chest => chest.Model);
}

public interface IDailyRewardsDayViewModel : IDailyRewardsBaseViewModel;

/// <summary>View-model of the progress bar for the daily tasks, with the chests that the player can open.</summary>
public sealed class DailyRewardsDayViewModel(
    IDailyQuestsModel model, INestedStateMachine windows, IDropPoolModel dropPool, INewNotificationProvider markers,
    ICombinedActivitiesWindowViewModel window, IDailyQuestsWindowViewModel page)
    : DailyRewardsBaseViewModel(DailyGroupEnum.daily, model.Day, windows, dropPool, markers, window, page), IDailyRewardsDayViewModel;

public interface IDailyRewardsWeekViewModel : IDailyRewardsBaseViewModel;

/// <summary>View-model of the progress bar for the weekly tasks, with the chests that the player can open.</summary>
public sealed class DailyRewardsWeekViewModel(
    IDailyQuestsModel model, INestedStateMachine windows, IDropPoolModel dropPool, INewNotificationProvider markers,
    ICombinedActivitiesWindowViewModel window, IDailyQuestsWindowViewModel page)
    : DailyRewardsBaseViewModel(DailyGroupEnum.weekly, model.Week, windows, dropPool, markers, window, page), IDailyRewardsWeekViewModel;

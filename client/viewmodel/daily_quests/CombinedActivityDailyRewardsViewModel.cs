using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.ViewModel.CombinedActivities;

public interface ICombinedActivityDailyRewardsViewModel
{
    IReadOnlyModelItem<bool> IsShowNewRewards { get; }
}

/// <summary>Shows a badge while the tab of the daily or of the weekly tasks has a "new" badge.</summary>
public sealed class CombinedActivityDailyRewardsViewModel : BaseBindable, ICombinedActivityDailyRewardsViewModel
{
    private readonly ModelItem<bool> isShowNewRewards = new(false);

    public CombinedActivityDailyRewardsViewModel(IDailyRewardsWeekViewModel week, IDailyRewardsDayViewModel day, ITutorialModel tutorial)
    {
        // Show the badge only if the daily tasks are unlocked, because chests can become ready earlier.
        IReadOnlyModelItem<bool> isPageOpen = tutorial.IsCanShowDailyQuestsButton;
        IReadOnlyModelItem<bool>[] flags = [day.NewNotification.Value, week.NewNotification.Value];
        foreach (IReadOnlyModelItem<bool> item in flags.Append(isPageOpen))
            BindWithoutArgument(item, () => isShowNewRewards.Set(isPageOpen.Value && flags.Any(each => each.Value)));
    }

    public IReadOnlyModelItem<bool> IsShowNewRewards => isShowNewRewards;
}

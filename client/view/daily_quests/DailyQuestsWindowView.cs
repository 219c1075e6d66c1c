using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>The page of daily work, with a tab for the day and one for the week.</summary>
public sealed class DailyQuestsWindowView : BaseBindableBehaviour
{
    private Button dayTab = null!;
    private Button weekTab = null!;
    private Canvas dayPage = null!;
    private Canvas weekPage = null!;
    private CommonNewNotificationView newDayNotification = null!;
    private CommonNewNotificationView newWeekNotification = null!;

    [Inject]
    public void Initialize(IDailyQuestsWindowViewModel viewModel, IDailyRewardsDayViewModel day, IDailyRewardsWeekViewModel week)
    {
        dayTab.AddSingleAction(() => viewModel.OnTabClick(DailyGroupEnum.daily));
        weekTab.AddSingleAction(() => viewModel.OnTabClick(DailyGroupEnum.weekly));
        Bind(viewModel.Tab, tab =>
        {
            dayTab.IsChosen = dayPage.Enabled = tab == DailyGroupEnum.daily;
            weekTab.IsChosen = weekPage.Enabled = tab == DailyGroupEnum.weekly;
        });
        newDayNotification.Initialize(day.NewNotification);
        newWeekNotification.Initialize(week.NewNotification);
    }
}

using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>The page with the player's tasks. It has one tab for daily tasks and one for weekly tasks.</summary>
public sealed class DailyQuestsWindowView : BaseBindableBehaviour
{
    private AdvancedButton dayTab = null!;
    private AdvancedButton weekTab = null!;
    private Canvas dayPage = null!;
    private Canvas weekPage = null!;
    private CommonNewNotificationView newDayNotification = null!;
    private CommonNewNotificationView newWeekNotification = null!;

    [Inject]
    public void Initialize(IDailyQuestsWindowViewModel viewModel, IDailyRewardsDayViewModel day, IDailyRewardsWeekViewModel week)
    {
        dayTab.Setup(() => viewModel.OnTabClick(DailyGroupEnum.daily), SoundManager, ButtonStateSounds.Tab);
        weekTab.Setup(() => viewModel.OnTabClick(DailyGroupEnum.weekly), SoundManager, ButtonStateSounds.Tab);
        Bind(viewModel.Tab, tab =>
        {
            dayTab.Button.IsChosen = dayPage.Enabled = tab == DailyGroupEnum.daily;
            weekTab.Button.IsChosen = weekPage.Enabled = tab == DailyGroupEnum.weekly;
        });
        newDayNotification.Initialize(day.NewNotification);
        newWeekNotification.Initialize(week.NewNotification);
    }
}

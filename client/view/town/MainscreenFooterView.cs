using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Mainscreen;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Mainscreen;

/// <summary>
/// The buttons for settings, ranking and quest log. The quest log has a badge for new quests and one for rewards, both in the same corner.
/// </summary>
public sealed class MainscreenFooterView : BaseBindableBehaviour
{
    private AdvancedButton settingsButton = null!;
    private AdvancedButton leaderboardButton = null!;
    private AdvancedButton questlogButton = null!;
    private CommonNewNotificationView newQuestNotification = null!;
    private Canvas newRewardsNotificationObj = null!;

    [Inject]
    public void Initialize(
        IMainscreenFooterViewModel viewModel, IQuestLogWindowViewModel questLog, ICombinedActivityDailyRewardsViewModel rewards)
    {
        settingsButton.Setup(viewModel.OpenSettings, SoundManager);
        leaderboardButton.Setup(viewModel.OpenLeaderboard, SoundManager);
        questlogButton.Setup(viewModel.OpenQuestlog, SoundManager);
        newQuestNotification.Initialize(questLog.QuestNewNotification);
        Bind(rewards.IsShowNewRewards, isNew => newRewardsNotificationObj.Enabled = isNew, cached: false);
    }
}

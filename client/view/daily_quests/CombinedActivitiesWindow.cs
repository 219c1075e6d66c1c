using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.CombinedActivities;

/// <summary>The window with the quest log and the daily tasks. Achievements have no page yet.</summary>
public sealed class CombinedActivitiesWindow : DefaultAnimatedView
{
    private TextLabel headerLabel = null!;
    private AdvancedButton closeButton = null!;
    private AdvancedButton logTab = null!;
    private AdvancedButton dailyTab = null!;
    private AdvancedButton featsTab = null!;
    private Canvas logCanvas = null!;
    private Canvas dailyCanvas = null!;
    private CommonNewNotificationView newQuestNotification = null!;
    private Canvas newRewardsFlag = null!;

    [Inject]
    public void Initialize(
        ICombinedActivitiesWindowViewModel viewModel, IQuestLogWindowViewModel questLog, ICombinedActivityDailyRewardsViewModel rewards)
    {
        base.Initialize(viewModel);
        closeButton.Setup(questLog.BackButton, SoundManager);
        logTab.Setup(() => viewModel.ChangeTab(CombinedActivitiesEnum.Log), SoundManager, ButtonStateSounds.Tab);
        dailyTab.Setup(ShowDailyTasks, viewModel.OnLockedDailyClick, SoundManager, ButtonStateSounds.Tab);
        featsTab.Setup(null, viewModel.OnAchievementsClick, SoundManager);
        featsTab.Interactable = false;
        Bind(viewModel.Tab, ShowTab);
        BindLocalized(() => headerLabel.Text = Localization.GetText(TitleKey(viewModel.Tab.Value)), viewModel.Tab);

        Bind(viewModel.IsCanShowDailyQuestsButton, isOpen => dailyTab.Interactable = isOpen);
        viewModel.OpenDailyQuestsTab += OpenDailyTasks;
        OnUnbind(() => viewModel.OpenDailyQuestsTab -= OpenDailyTasks);

        newQuestNotification.Initialize(questLog.QuestNewNotification);
        Bind(rewards.IsShowNewRewards, isNew => newRewardsFlag.Enabled = isNew, cached: false);
        Bind(viewModel.IsActive, isOpen =>
        {
            if (!isOpen) MarkAsRead();
        }, invokeOnStart: false);

        void OpenDailyTasks() => viewModel.ChangeTab(CombinedActivitiesEnum.Daily);

        void ShowDailyTasks()
        {
            MarkAsRead();
            OpenDailyTasks();
        }

        void MarkAsRead()
        {
            // Mark all quests as read when the player closes the quest log or changes the tab.
            if (viewModel.Tab.Value != CombinedActivitiesEnum.Log) return;
            foreach (IQuestLogItemViewModel quest in questLog.Quests) quest.DisableNotification();
        }
    }

    private static string TitleKey(CombinedActivitiesEnum tab) => tab switch
    {
        CombinedActivitiesEnum.Log => "questlog_title",
        CombinedActivitiesEnum.Daily => "daily_quest_label",
        CombinedActivitiesEnum.Achievements => "achievements_title",
    };

    private void ShowTab(CombinedActivitiesEnum tab)
    {
        logCanvas.Enabled = tab == CombinedActivitiesEnum.Log;
        dailyCanvas.Enabled = tab == CombinedActivitiesEnum.Daily;
        logTab.Button.IsChosen = logCanvas.Enabled;
        dailyTab.Button.IsChosen = dailyCanvas.Enabled;
    }
}

using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.CombinedActivities;

/// <summary>The tabs of the quest window.</summary>
public enum CombinedActivitiesEnum
{
    Log,
    Daily,
    Achievements,
}

public interface ICombinedActivitiesWindowViewModel : IInteractableViewModel
{
    /// <summary>Raised when the story has unlocked the daily tasks.</summary>
    event Action OpenDailyQuestsTab;

    IReadOnlyModelItem<CombinedActivitiesEnum> Tab { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsButton { get; }

    void ChangeTab(CombinedActivitiesEnum tab);
    void OnAchievementsClick();

    /// <summary>Shows a message that says when the daily tasks will be unlocked.</summary>
    void OnLockedDailyClick();
}

/// <summary>View-model of the window with the quest log and the daily tasks. The selected tab is kept when the window closes.</summary>
public sealed class CombinedActivitiesWindowViewModel : NestedStateMachineViewModel<IQuestLogState>, ICombinedActivitiesWindowViewModel
{
    private readonly ModelItem<CombinedActivitiesEnum> openTab = new(CombinedActivitiesEnum.Log);
    private readonly ITutorialModel tutorial;
    private readonly IToastNotificationsViewModelInternal toasts;

    public CombinedActivitiesWindowViewModel(
        IReadOnlyNestedStateMachine windows, ITutorialModel tutorial, IToastNotificationsViewModelInternal toasts) : base(windows)
    {
        this.tutorial = tutorial;
        this.toasts = toasts;

        // The value becomes false when another player logs in. Select the quest log then, instead of the previous player's tab.
        Bind(tutorial.IsCanShowDailyQuestsButton, isOpen =>
        {
            if (!isOpen) ChangeTab(CombinedActivitiesEnum.Log);
        });
    }

    public event Action OpenDailyQuestsTab
    {
        add => tutorial.OpenDailyQuestsTab += value;
        remove => tutorial.OpenDailyQuestsTab -= value;
    }

    public IReadOnlyModelItem<CombinedActivitiesEnum> Tab => openTab;

    public IReadOnlyModelItem<bool> IsCanShowDailyQuestsButton => tutorial.IsCanShowDailyQuestsButton;

    public void ChangeTab(CombinedActivitiesEnum tab) => openTab.Set(tab);

    public void OnAchievementsClick() => toasts.AddNotStackableToast("achievements_text_coming_soon", this);

    public void OnLockedDailyClick() => toasts.AddNotStackableToast("daily_quest_locked", this);
}

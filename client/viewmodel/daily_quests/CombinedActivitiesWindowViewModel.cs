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
    /// <summary>The story has just opened the daily quests.</summary>
    event Action OpenDailyQuestsTab;

    IReadOnlyModelItem<CombinedActivitiesEnum> Tab { get; }
    IReadOnlyModelItem<bool> IsCanShowDailyQuestsButton { get; }

    void ChangeTab(CombinedActivitiesEnum tab);
    void OnAchievementsClick();

    /// <summary>Tells the player when there is daily work.</summary>
    void OnLockedDailyClick();
}

/// <summary>The window of quest log and daily quests, which opens on the tab that was left.</summary>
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

        // It closes only for another player, who must not find himself on the tab that the last one has left.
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

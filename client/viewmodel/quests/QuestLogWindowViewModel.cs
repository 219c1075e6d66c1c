/*
 * Backs the quest log window: it mirrors the model's logs as entries, shows one badge for them
 * together and forwards the player's choices. Following a quest goes to IQuestManager, and leaving
 * the window goes to the state machine as an event, so this class stores neither the followed
 * quest nor the open state.
 */
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IQuestLogWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IQuestLogItemViewModel> Quests { get; }
    IReadOnlyModelItem<int> FavoriteQuestId { get; }
    INewNotificationViewModel QuestNewNotification { get; }

    /// <summary>Follows this quest and shows a message about it.</summary>
    void ChangeFavorite(int questId);

    void BackButton();
}

/// <summary>View-model of the quest log. The player can follow one of the active quests.</summary>
public sealed class QuestLogWindowViewModel : NestedStateMachineViewModel<IQuestLogState>, IQuestLogWindowViewModel
{
    /// <summary>
    /// Kept here because closing the window raises an event on the state machine.
    /// </summary>
    private readonly INestedStateMachine windows;
    private readonly IQuestManager quests;
    private readonly IToastNotificationsViewModelInternal toasts;

    public QuestLogWindowViewModel(
        INestedStateMachine windows, IQuestManager quests, INewNotificationProvider markers, IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.windows = windows;
        this.quests = quests;
        this.toasts = toasts;
        // The mirror creates an entry for each log, and Own ties its lifetime to this window.
        Quests = Own(new MirroredList<IQuestLog, QuestLogItemViewModel>(quests.Logs, log => new(log, markers))).Items;
        // The predicate searches the current logs each time it runs, so quests added later count
        // too, and a marker whose key matches no log is ignored.
        QuestNewNotification = Own(new NewNotificationViewModel(
            markers, NewNotificationEntityEnum.QuestLog, predicate: key => quests.Logs.Any(log => log.EntityKey == key)));
    }

    public IReadOnlyModelItemList<IQuestLogItemViewModel> Quests { get; }

    public IReadOnlyModelItem<int> FavoriteQuestId => quests.FavoriteQuestId;

    public INewNotificationViewModel QuestNewNotification { get; }

    /// <summary>
    /// The view learns of the new choice through FavoriteQuestId, which is the model's own item, so
    /// nothing needs to be updated here.
    /// </summary>
    public void ChangeFavorite(int questId)
    {
        quests.ChangeFavoriteQuest(questId);
        toasts.AddNotStackableToast("questlog_followed", this);
    }

    public void BackButton() => windows.Event(ClosableState.CloseButton);
}

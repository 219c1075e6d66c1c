using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Provides the quests of the story to view-models, views and other models.</summary>
public interface IQuestManager
{
    IReadOnlyModelItemList<IQuestLog> Logs { get; }

    /// <summary>The quest that the main screen shows, or -1. The map shows it only if it continues in the current location.</summary>
    IReadOnlyModelItem<int> FavoriteQuestId { get; }

    IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes { get; }
    IReadOnlyModelItem<IEnumerable<IOption>?> Options { get; }

    /// <summary>
    /// The currencies that the current dialogue has given to the player. The server can send them shortly before the dialogue window opens.
    /// </summary>
    IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>> MoneyInDialogue { get; }

    /// <summary>The action that runs when the server has decided the next step of the dialogue at random.</summary>
    Action? OnRandomThrowed { get; set; }

    /// <summary>Whether the current state has the marker <see cref="Fsm.IOnEventAccessableState"/>.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool HasOnEventChangedState { get; }

    bool IsDialogueRequested { get; }

    /// <summary>Whether a quest has reached this stage, even if the quest is already finished.</summary>
    bool HasReached(int questId, int stage);

    void ChangeFavoriteQuest(int questId);
    void SetDialogueOption(string optionID, bool showReplica);
    void SetInteractiveReached(string interactiveID, int stapsTaken);
    void SetBattleResult(bool result);
}

/// <summary>The methods for quests that the client session calls.</summary>
public interface IQuestManagerInternal
{
    /// <summary>The ID of the quest with the last dialogue or battle, or -1.</summary>
    int Active { get; set; }

    IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes { get; }

    /// <summary>Whether the player has chosen an option and the dialogue has not continued yet.</summary>
    bool IsAnswered { get; }

    void SetStage(int questId, int stage);
    void StopDialogue();
    void ClearDialogueNotes();
    void UpdateLog(IQuestLog questLog);

    void UpdateLogReward(
        int questId,
        IEnumerable<IItem> items,
        IEnumerable<KeyValuePair<CurrencyEnum, int>> currencies,
        IEnumerable<KeyValuePair<ResourceEnum, float>> resources);

    void SetFavoriteQuestsFromPrefs();
    void TryRemoveLog(int questId);
    void RemoveLogsExcept(IEnumerable<int> questIds);
    void StartDialogue();
    bool HasDialogueNote(IQuestMenuNote questMenuNote);
    void AddDialogueNote(IQuestMenuNote questMenuNote);
    void SetDialogueOptions(IEnumerable<IOption> options);
    void AddMoneyInDialogue(IEnumerable<KeyValuePair<CurrencyEnum, int>> added);
    void ThrowRandom();

    /// <summary>Removes the quest log and the dialogue, because another player has logged in or the player's data were deleted.</summary>
    void Clear();
}

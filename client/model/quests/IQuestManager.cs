using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>The story quests as the screens see them.</summary>
public interface IQuestManager
{
    IReadOnlyModelItemList<IQuestLog> Logs { get; }

    /// <summary>The quest that the main screen and the map show, or -1.</summary>
    IReadOnlyModelItem<int> FavoriteQuestId { get; }

    IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes { get; }
    IReadOnlyModelItem<IEnumerable<IOption>?> Options { get; }

    /// <summary>What has been handed over in a talk that is open or about to open.</summary>
    IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>> MoneyInTalk { get; }

    /// <summary>Runs when the talk's last step was decided by a throw of the dice.</summary>
    Action? OnRandomThrowed { get; set; }

    /// <remarks>Public API for other programs. The game itself does not use it.</remarks>
    bool HasOnEventChangedState { get; }

    bool IsDialogueRequested { get; }

    /// <summary>Whether a quest has come to this stage, be it over or not.</summary>
    bool HasReached(int questId, int stage);

    void ChangeFavoriteQuest(int questId);
    void SetDialogueOption(string optionID, bool showReplica);
    void SetInteractiveReached(string interactiveID, int stapsTaken);
    void SetBattleResult(bool result);
}

/// <summary>The story quests as the server's updates write them.</summary>
public interface IQuestManagerInternal
{
    /// <summary>The id of the quest that spoke or fought last, or -1.</summary>
    int Active { get; set; }

    IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes { get; }

    /// <summary>Whether the player has answered and the talk has not gone on yet.</summary>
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
    void AddMoneyInTalk(IEnumerable<KeyValuePair<CurrencyEnum, int>> given);
    void ThrowRandom();

    /// <summary>Forgets the log and the talk, when another player logs in.</summary>
    void Clear();
}

/*
 * Keeps the client's copy of the quest log, the stages reached and the current dialogue. The
 * session writes them through IQuestManagerInternal, while views read observable values through
 * IQuestManager and send the player's choices back through the client. Each change of the log list
 * selects the favorite quest anew, so that a removed entry does not stay selected. A dialogue runs
 * from StartDialogue through notes and options to StopDialogue, which leaves the notes in place
 * until ClearDialogueNotes or Clear.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Manages the quest log and the current dialogue on the client. The quests themselves run on the server.</summary>
public sealed class QuestManager : IQuestManager, IQuestManagerInternal, INewNotificationEntitiesHolder
{
    public const string UNDEFINED_LOG_KEY = "undefined";

    private const int NoQuest = -1;

    private static readonly IReadOnlyDictionary<CurrencyEnum, int> NoMoney = new Dictionary<CurrencyEnum, int>();

    /// <summary>
    /// The last stage set for each quest ID. It is separate from the logs, so a quest whose entry
    /// was removed still counts in HasReached.
    /// </summary>
    private readonly Dictionary<int, int> stages = [];
    private readonly ModelItemList<QuestLog> logs = [];
    private readonly ModelItem<int> favoriteQuestId = new(NoQuest);
    private readonly ModelItemList<IQuestMenuNote> dialogueNotes = [];
    private readonly ModelItem<IEnumerable<IOption>?> options = new(null);
    private readonly ModelItem<IReadOnlyDictionary<CurrencyEnum, int>> moneyInDialogue = new(NoMoney);
    private readonly IClient client;
    private readonly INestedStateMachine windows;
    private readonly IAccessibilityStatesModel accessibilityStatesModel;

    public QuestManager(IClient client, INestedStateMachine windows, IAccessibilityStatesModel accessibilityStatesModel)
    {
        this.client = client;
        this.windows = windows;
        this.accessibilityStatesModel = accessibilityStatesModel;
        // Keeps the favorite while its entry exists. If quest 7 is removed and 12 and 3 remain, 3
        // is selected; with no entries left it becomes -1.
        logs.BindOnCollectionChange(_ => SetFavoriteOrFirst(favoriteQuestId.Value));
    }

    public IReadOnlyModelItemList<IQuestLog> Logs => logs;

    public IReadOnlyModelItem<int> FavoriteQuestId => favoriteQuestId;

    public IReadOnlyModelItemList<IQuestMenuNote> DialogueNotes => dialogueNotes;

    public IReadOnlyModelItem<IEnumerable<IOption>?> Options => options;

    public IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>> MoneyInDialogue => moneyInDialogue;

    public Action? OnRandomThrowed { get; set; }

    public bool HasOnEventChangedState => windows.CurrentState is IOnEventAccessableState;

    public bool IsDialogueRequested { get; private set; }

    public bool IsAnswered { get; private set; }

    public int Active { get; set; } = NoQuest;

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.QuestLog;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => logs;

    /// <summary>
    /// With stage 5 stored, stages up to 5 return true and 6 returns false. A quest without a
    /// stored stage returns false.
    /// </summary>
    public bool HasReached(int questId, int stage) => stages.TryGetValue(questId, out int reached) && reached >= stage;

    public void SetStage(int questId, int stage) => stages[questId] = stage;

    public void ChangeFavoriteQuest(int questId)
    {
        favoriteQuestId.Set(questId);
        // Only a choice made here is saved. The automatic selection leaves the saved ID alone, so
        // it can still be restored later.
        PlayerPrefsWrapper.SetFavoriteQuest(questId);
    }

    public void SetFavoriteQuestsFromPrefs()
    {
        // Needs the log to be filled first: if the saved quest has no entry yet, the lowest ID is
        // selected and the saved one is not tried again until the next call. A saved -1 means no
        // choice and changes nothing.
        if (PlayerPrefsWrapper.GetFavoriteQuest() is var stored and not NoQuest) SetFavoriteOrFirst(stored);
    }

    public void UpdateLog(IQuestLog questLog)
    {
        QuestLog? known = FindLog(questLog.ID);
        // A new entry starts with placeholder keys, because Update skips empty texts and would
        // otherwise leave no sign of what is missing.
        QuestLog log = known ?? new QuestLog(questLog.ID, UNDEFINED_LOG_KEY, UNDEFINED_LOG_KEY, UNDEFINED_LOG_KEY);
        log.Update(questLog);
        // Added only after Update, so that listeners of the list find the received texts instead
        // of the placeholders.
        if (known is null) logs.Add(log);
    }

    /// <summary>
    /// A reward for a quest without an entry is dropped, so UpdateLog must run before this method.
    /// </summary>
    public void UpdateLogReward(
        int questId,
        IEnumerable<IItem> items,
        IEnumerable<KeyValuePair<CurrencyEnum, int>> currencies,
        IEnumerable<KeyValuePair<ResourceEnum, float>> resources) => FindLog(questId)?.UpdateReward(items, currencies, resources);

    public void TryRemoveLog(int questId)
    {
        if (FindLog(questId) is { } log) logs.Remove(log);
    }

    /// <summary>
    /// The result is copied into a new collection first, because the query reads the same list that
    /// RemoveRange changes. With entries 1, 2 and 3 and the IDs 2 and 9, it removes 1 and 3.
    /// </summary>
    public void RemoveLogsExcept(IEnumerable<int> questIds) => logs.RemoveRange([.. logs.ExceptBy(questIds, log => log.ID)]);

    public void StartDialogue()
    {
        // Set before the attempt to open a window and kept until StopDialogue or Clear, whatever
        // the attempt achieves.
        IsDialogueRequested = true;
        accessibilityStatesModel.TryOpen();
    }

    /// <summary>
    /// Adds the amounts per currency: 5 from before and 3 given make 8, and a currency listed twice
    /// counts twice. The sum goes into a new dictionary, so the shared NoMoney stays empty.
    /// </summary>
    public void AddMoneyInDialogue(IEnumerable<KeyValuePair<CurrencyEnum, int>> given) => moneyInDialogue.Set(
        moneyInDialogue.Value.Concat(given).AggregateBy(entry => entry.Key, 0, (sum, entry) => sum + entry.Value).ToDictionary());

    public void StopDialogue()
    {
        IsDialogueRequested = false;
        IsAnswered = false;
        moneyInDialogue.Set(NoMoney);
        // Sent after the resets, so that a state reacting to it already sees the dialogue as
        // finished.
        windows.Event(QuestDialogueState.QuestDialogueEnded, requireTransition: false);
    }

    public bool HasDialogueNote(IQuestMenuNote questMenuNote) => dialogueNotes.Contains(questMenuNote);

    public void AddDialogueNote(IQuestMenuNote questMenuNote)
    {
        // The server may send the last text of the dialogue again. The text must not be added twice in a row. Notes about rewards may
        // follow the text, so they are ignored in the comparison.
        IQuestMenuNote? last = questMenuNote is INpcQuestMenuNote
            ? dialogueNotes.LastOrDefault(note => !IsGift(note))
            : dialogueNotes.LastOrDefault();
        // After a text A and a gift note, a second A is compared with the first A and skipped. In
        // an empty dialogue there is nothing to match, so the note is added.
        if (!questMenuNote.Equals(last)) dialogueNotes.Add(questMenuNote);

        static bool IsGift(IQuestMenuNote note) =>
            note is IAddedItemsQuestMenuNote or IAddedWorkplacesQuestMenuNote or IBuildingsOpenedQuestMenuNote;
    }

    public void ClearDialogueNotes()
    {
        IsAnswered = false;
        dialogueNotes.ClearCollection();
    }

    public void SetDialogueOptions(IEnumerable<IOption> options)
    {
        IsAnswered = false;
        this.options.Set(options);
    }

    public void SetDialogueOption(string optionID, bool showReplica)
    {
        Log.Info($"DialogueOptionSelected: {optionID}");
        IsAnswered = true;
        client.Session.SetQuestDialogueOption(optionID);
        // The option ID serves as the text key of the player's line. It bypasses the check for
        // repeats in AddDialogueNote, so the same answer can appear twice in a row.
        if (showReplica) dialogueNotes.Add(NoteFactory.CreateNpcQuestMenuNote(optionID));
    }

    public void ThrowRandom() => OnRandomThrowed?.Invoke();

    public void SetInteractiveReached(string interactiveID, int stapsTaken)
    {
        Log.Info($"InteractiveReached: {interactiveID}");
        client.Session.SetQuestInteractiveReached(interactiveID, stapsTaken);
    }

    public void SetBattleResult(bool result) => Log.Info($"SetBattleResult: {result}");

    public void Clear()
    {
        IsDialogueRequested = false;
        moneyInDialogue.Set(NoMoney);
        Active = NoQuest;
        stages.Clear();
        logs.ClearCollection();
        ClearDialogueNotes();
        // Leaves an empty list, not the initial null.
        SetDialogueOptions([]);
    }

    private QuestLog? FindLog(int questId) => logs.FirstOrDefault(log => log.ID == questId);

    // Selects this quest for the main screen. If it does not exist, selects the one with the lowest ID, because the quests of the story
    // have lower IDs than the side quests.
    private void SetFavoriteOrFirst(int questId) =>
        favoriteQuestId.Set((FindLog(questId) ?? logs.OrderBy(log => log.ID).FirstOrDefault())?.ID ?? NoQuest);
}

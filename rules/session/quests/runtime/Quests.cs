using System.Collections;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Runs all quests of one player. After each event, every quest advances as far as its conditions allow.</summary>
public sealed partial class Quests : IEnumerable<IQuest>
{
    private const int MaxPasses = 200;

    private readonly IEntities entities;
    private readonly List<IQuest> quests;
    private readonly HashSet<ushort> halted = [];

    // The quest that is showing a dialogue or waiting for a battle. Normally, only one quest does so at a time. All others wait before
    // their own dialogue or battle.
    private IQuest? active;

    // The quest that has entered a battle node during the current GetNext. It must not advance further: a result that is reported in this
    // call belongs to the previous battle.
    private IQuest? battleQuest;

    public Quests(IEntities entities, IEnumerable<IQuest> quests)
    {
        this.entities = entities;
        this.quests = [.. quests];
        foreach (IQuest quest in this.quests)
        {
            StoreStage(quest.Info);
            quest.Moved += move => Moved?.Invoke(move);
        }
    }

    public event Action<QuestMove>? Moved;

    /// <summary>Raised with the ID of a quest that is in an endless loop. This quest does not advance until the next login.</summary>
    public event Action<ushort>? Halted;

    /// <summary>
    /// Whether the player has an opponent on the map, even if the battle has not started yet. Until it ends, no quest enters a battle node.
    /// Otherwise, the quest would treat the result of this battle as its own.
    /// </summary>
    public Func<bool> IsFighting { private get; set; } = () => false;

    public IReadonlyEntities Entities => entities;

    private QuestInfos AllInfos => new(quests.Select(quest => quest.Info));

    public IQuest? Find(int questID) => quests.Find(quest => quest.ID == questID);

    /// <summary>Copies the state of all quests.</summary>
    public QuestInfos GetInitial() => new(quests.Select(quest => quest.Info.CopyState()));

    /// <summary>
    /// Reactivates a quest whose dialogue or battle was interrupted, for example by a logout. Otherwise, another quest could open its own
    /// dialogue.
    /// </summary>
    public void Resume() => active ??= quests.Find(quest => quest.Info.IsActive);

    /// <summary>
    /// Advances all quests until none of them can advance any further. A new stage of one quest can advance others, so this can take
    /// several passes.
    /// </summary>
    public QuestInfos GetNext()
    {
        QuestInfos result = new();
        battleQuest = null;
        for (int pass = 1; RunPass() is { IsEmpty: false } step; pass++)
        {
            foreach (QuestInfo record in step)
            {
                StoreStage(record);
                if (pass >= MaxPasses) Halt(record.ID);
            }

            result.Fill(step);
        }

        if (active is null) ResumeInterrupted(result);
        return result;
    }

    /// <summary>Moves a quest to one of its nodes. If the node has a dialogue or a battle, the quest becomes active.</summary>
    public QuestInfos Force(ushort questID, ushort nodeID)
    {
        IQuest quest = Find(questID) ?? throw new ArgumentException($"Quest with id {questID} not found");
        QuestInfos result = new();
        bool hasJustStarted = quest.Info.State == QuestStateEnum.Unavailable;
        if (quest.Force(nodeID, isActive: true) is { } record)
        {
            Note(quest, record, hasJustStarted, result);
            StoreStage(record);
        }

        result.Fill(GetNext());
        if (active is not null && !result.Contains(active.ID)) result.Fill(active.Info.CopyState());
        return result;
    }

    public void Halt(ushort questID)
    {
        if (halted.Add(questID)) Halted?.Invoke(questID);
    }

    /// <summary>
    /// Finds an option by its text key or number. Returns null if no dialogue shows it now, or if the player does not meet its conditions.
    /// </summary>
    public IOption? FindOpenOption(string optionID) => quests
        .SelectMany(quest => quest.Info.Dialogue?.Options ?? [], (_, offered) => offered.Option)
        .Where(option => NamesOf(option).Contains(optionID, StringComparer.OrdinalIgnoreCase))
        .FirstOrDefault(option => option.IsVisible(entities) && option.IsAvailable(entities));

    /// <summary>Whether an open dialogue contains this option, even if it is hidden or its conditions are not met.</summary>
    public bool Asks(string optionID) =>
        quests.SelectMany(quest => quest.Info.Dialogue?.Options ?? [])
            .Any(offered => NamesOf(offered.Option).Contains(optionID, StringComparer.OrdinalIgnoreCase));

    /// <summary>The text keys and numbers of all options in the dialogue that contains the given option.</summary>
    public string[] GetOptionNames(IOption option) =>
    [
        .. from quest in quests
           let options = quest.Info.Dialogue?.Options ?? []
           where options.Any(offered => offered.Option == option)
           from offered in options
           from name in NamesOf(offered.Option)
           select name,
    ];

    /// <summary>Describes the open dialogue so that it can be sent to the client again. Returns null if there is none.</summary>
    public QuestInfo? GetOpenDialogue()
    {
        if (active?.Info is not { Dialogue: not null }) return null;

        QuestInfo record = active.Info.CopyState();
        record.Spawn = null;
        record.IgnoreAnalytic = true;
        return record;
    }

    /// <summary>Whether a quest is waiting for a battle, even if the battle has not started yet. Part of the public API.</summary>
    public bool IsInBattle() => GetBattleInfo() is not null;

    public BattleInfo? GetBattleInfo() => quests.Find(quest => quest.Info.Battle is not null)?.Info.Battle;

    public IReadOnlyList<Spawn> GetSpawns(string locationID, bool immediate) => AllInfos.GetSpawns(locationID, immediate);

    public IReadOnlyList<uint> GetSpawnsToRemove() => AllInfos.GetSpawnsToRemove();

    /// <summary>Marks the spawns of a location as placed, so that they are not added to the current map again.</summary>
    public void MarkSpawnsPlaced(string locationID)
    {
        foreach (Spawn spawn in GetSpawns(locationID, immediate: true))
            spawn.Dirty = false;
    }

    /// <summary>
    /// Reduces the number of objects in a spawn after one was defeated. Does nothing if the object belongs to no quest, or if its quest no
    /// longer exists.
    /// </summary>
    public void DecreaseSpawnCounter(uint spawnerID)
    {
        if (spawnerID != 0) Find(IDResolver.GetQuestID(spawnerID))?.Info.Spawn?.TryDecreaseSpawnCounter(IDResolver.GetNodeID(spawnerID));
    }

    public IEnumerator<IQuest> GetEnumerator() => quests.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string[] NamesOf(IOption option) => [option.LongKey is "" ? option.ShortKey : option.LongKey, $"{option.ID}"];

    /// <summary>Continues the dialogue or battle of a quest that was interrupted when <see cref="Force"/> moved another quest.</summary>
    private void ResumeInterrupted(QuestInfos result)
    {
        Resume();
        if (active is not null) result.Fill(active.Info.CopyState());
    }

    private QuestInfos RunPass()
    {
        QuestInfos step = new();
        if (active is not null) Advance(active, step);
        foreach (IQuest quest in quests)
        {
            if (quest != active) Advance(quest, step);
        }

        return step;
    }

    private void Advance(IQuest quest, QuestInfos step)
    {
        if (TryAdvance(quest) is not { } record) return;

        bool hasJustStarted = quest.Info.State == QuestStateEnum.Unavailable;
        quest.Set(record);
        Note(quest, record, hasJustStarted, step);

        // A selected option must advance only one quest, so the other quests can no longer react to it.
        entities.CloseActions(EventID.DialogueOptionSelected.LocalID);
    }

    private void Note(IQuest quest, QuestInfo record, bool hasJustStarted, QuestInfos step)
    {
        if (hasJustStarted) record.Log = quest.Info.Log;

        if (record.IsActive) active = quest;
        else if (quest == active) active = null;
        if (record.Battle is not null) battleQuest = quest;

        step.Fill(record);
    }

    private QuestInfo? TryAdvance(IQuest quest)
    {
        if (quest == battleQuest || halted.Contains(quest.ID)) return null;

        try
        {
            bool canEnterDialogue = active is null || quest == active;
            return quest.Get(canEnterDialogue, canStartBattle: canEnterDialogue && !IsFighting());
        }
        catch (EndlessQuestException)
        {
            Halt(quest.ID);
            return null;
        }
    }

    private void StoreStage(QuestInfo record) => entities.Set(EventID.QuestHasStage.LocalID, $"{record.ID}", record.Stage);
}

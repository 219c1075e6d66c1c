using System.Collections;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>Runs all story quests of one player: an event becomes a fact, then every quest goes as far as the facts allow.</summary>
public sealed partial class Quests : IEnumerable<IQuest>
{
    private const int MostPasses = 200;

    private readonly IEntities entities;
    private readonly List<IQuest> quests;
    private readonly HashSet<ushort> halted = [];

    // The one quest that has the player's attention with a dialogue or a battle. The others wait in front of theirs.
    private IQuest? active;

    // The quest that has entered a battle node during the current GetNext. It must not advance further: a result that is reported in this
    // call belongs to the previous battle.
    private IQuest? calledToBattle;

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

    /// <summary>Raised with the id of a quest that is in an endless loop. It stays where it is until the next login.</summary>
    public event Action<ushort>? Halted;

    /// <summary>
    /// Whether a battle is under way. Until it ends, no quest enters a battle node, or it would take this battle's result for its own.
    /// </summary>
    public Func<bool> IsFighting { private get; set; } = () => false;

    public IReadonlyEntities Entities => entities;

    private QuestInfos OwnRecords => new(quests.Select(quest => quest.Info));

    public IQuest? Find(int questID) => quests.Find(quest => quest.ID == questID);

    /// <summary>The state of every quest, in copies.</summary>
    public QuestInfos GetInitial() => new(quests.Select(quest => quest.Info.CopyState()));

    /// <summary>Gives the player's attention back to the quest that had it when he left, so that no other talks over it.</summary>
    public void Resume() => active ??= quests.Find(quest => quest.Info.IsActive);

    /// <summary>Advances the quests pass after pass, since a stage that one has reached shows to the others in the next pass.</summary>
    public QuestInfos GetNext()
    {
        QuestInfos result = new();
        calledToBattle = null;
        for (int pass = 1; RunPass() is { IsEmpty: false } step; pass++)
        {
            foreach (QuestInfo record in step)
            {
                StoreStage(record);
                if (pass >= MostPasses) Halt(record.ID);
            }

            result.Fill(step);
        }

        if (active is null) ResumeInterrupted(result);
        return result;
    }

    /// <summary>Puts a quest on one of its nodes, whose dialogue or battle then has the player's attention.</summary>
    public QuestInfos Force(ushort questID, ushort nodeID)
    {
        IQuest quest = Find(questID) ?? throw new ArgumentException($"Quest with id {questID} not found");
        QuestInfos result = new();
        bool justBegun = quest.Info.State == QuestStateEnum.Unavailable;
        if (quest.Force(nodeID, isActive: true) is { } record)
        {
            Note(quest, record, justBegun, result);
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

    /// <summary>The answer of this text key or number, if a dialogue shows it now and the player meets its demands.</summary>
    public IOption? FindOpenOption(string optionID) => quests
        .SelectMany(quest => quest.Info.Dialogue?.Options ?? [], (_, answer) => answer.Option)
        .Where(option => NamesOf(option).Contains(optionID, StringComparer.OrdinalIgnoreCase))
        .FirstOrDefault(option => option.IsVisible(entities) && option.IsAvailable(entities));

    /// <summary>Whether an open dialogue has this answer, even if it is hidden or its conditions are not met.</summary>
    public bool Asks(string optionID) =>
        quests.SelectMany(quest => quest.Info.Dialogue?.Options ?? [])
            .Any(answer => NamesOf(answer.Option).Contains(optionID, StringComparer.OrdinalIgnoreCase));

    /// <summary>The names of all answers of the dialogue that has this one.</summary>
    public string[] NamesOfAnswersBeside(IOption option) =>
    [
        .. from quest in quests
           let answers = quest.Info.Dialogue?.Options ?? []
           where answers.Any(answer => answer.Option == option)
           from answer in answers
           from name in NamesOf(answer.Option)
           select name,
    ];

    /// <summary>The dialogue that is open now, as it is sent to the client again; null if there is none.</summary>
    public QuestInfo? GetOpenTalk()
    {
        if (active?.Info is not { Dialogue: not null }) return null;

        QuestInfo record = active.Info.CopyState();
        record.Spawn = null;
        record.IgnoreAnalytic = true;
        return record;
    }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public bool IsInBattle() => GetBattleInfo() is not null;

    public BattleInfo? GetBattleInfo() => quests.Find(quest => quest.Info.Battle is not null)?.Info.Battle;

    public IReadOnlyList<Spawn> GetSpawns(string locationID, bool immediate) => OwnRecords.GetSpawns(locationID, immediate);

    public IReadOnlyList<uint> GetSpawnsToRemove() => OwnRecords.GetSpawnsToRemove();

    /// <summary>Marks the spawns of a location as placed, so that they are not placed again.</summary>
    public void MarkSpawnsPlaced(string locationID)
    {
        foreach (Spawn spawn in GetSpawns(locationID, immediate: true))
            spawn.Dirty = false;
    }

    /// <summary>
    /// Counts down a spawn when one of its chips is beaten. Chips without a quest, or of a quest that no longer exists, are ignored.
    /// </summary>
    public void DecreaseSpawnCounter(uint spawnerID)
    {
        if (spawnerID != 0) Find(IDResolver.GetQuestID(spawnerID))?.Info.Spawn?.TryDecreaseSpawnCounter(IDResolver.GetNodeID(spawnerID));
    }

    public IEnumerator<IQuest> GetEnumerator() => quests.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string[] NamesOf(IOption option) => [option.LongKey is "" ? option.ShortKey : option.LongKey, $"{option.ID}"];

    /// <summary>Continues the dialogue or battle that a forced quest has interrupted.</summary>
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
        if (Walk(quest) is not { } record) return;

        bool justBegun = quest.Info.State == QuestStateEnum.Unavailable;
        quest.Set(record);
        Note(quest, record, justBegun, step);

        // An answer is used up by the first quest that moves.
        entities.CloseActions(EventID.DialogueOptionSelected.LocalID);
    }

    private void Note(IQuest quest, QuestInfo record, bool justBegun, QuestInfos step)
    {
        if (justBegun) record.Log = quest.Info.Log;

        if (record.IsActive) active = quest;
        else if (quest == active) active = null;
        if (record.Battle is not null) calledToBattle = quest;

        step.Fill(record);
    }

    private QuestInfo? Walk(IQuest quest)
    {
        if (quest == calledToBattle || halted.Contains(quest.ID)) return null;

        try
        {
            bool mayTalk = active is null || quest == active;
            return quest.Get(mayTalk, mayFight: mayTalk && !IsFighting());
        }
        catch (EndlessQuestException)
        {
            Halt(quest.ID);
            return null;
        }
    }

    private void StoreStage(QuestInfo record) => entities.Set(EventID.QuestHasStage.LocalID, $"{record.ID}", record.Stage);
}

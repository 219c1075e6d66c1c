namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The tasks of one day or one week, and the points that the player has earned with them.</summary>
public sealed class DailyQuestGroup(TimerInterval interval, IEnumerable<Dailys.QuestInfo> quests, int dungeonLevel)
{
    public IReadOnlyList<Dailys.QuestInfo> Quests { get; } = [.. quests];

    public TimerInterval Interval => interval;

    /// <summary>
    /// The player's dungeon level when the tasks were created. It determines the fuel task, the chests, and which factions can be hunted.
    /// </summary>
    public int DungeonLevel => dungeonLevel;

    public int Score { get; set; }

    /// <summary>The number of points that opens the best chest that the player has claimed, or 0 if he has claimed none.</summary>
    public int RewardedScore { get; set; }

    /// <summary>
    /// Adds the event to the progress of the task that counts it. Returns false if this group has no such task or the task is already
    /// finished.
    /// </summary>
    public bool RegisterEvent(TaskTypeEnum taskType, int amount, string meta, out int progress, out int reward)
    {
        (progress, reward) = (0, 0);
        Dailys.QuestInfo? quest = Quests.FirstOrDefault(quest => quest.Task.Type == taskType);
        if (quest is null || quest.Meta != meta || !quest.AddProgress(amount, out reward)) return false;

        Score += reward;
        progress = quest.Progress;
        return true;
    }
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The tasks of one day or one week, with the score that they have earned.</summary>
public sealed class DailyQuestGroup(TimerInterval interval, IEnumerable<Dailys.QuestInfo> quests, int dungeonLevel)
{
    public IReadOnlyList<Dailys.QuestInfo> Quests { get; } = [.. quests];

    public TimerInterval Interval => interval;

    /// <summary>The player's dungeon level when the group was made, which chooses its fuel task and its chests.</summary>
    public int DungeonLevel => dungeonLevel;

    public int Score { get; set; }

    /// <summary>The threshold of the best chest that has been claimed.</summary>
    public int RewardedScore { get; set; }

    /// <summary>False when the group has no unfinished task that the event counts for.</summary>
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

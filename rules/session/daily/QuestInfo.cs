namespace Brassfold.Cinderlot.Lib.Model.Dailys;

/// <summary>How far a player has come with one daily or weekly task.</summary>
public sealed class QuestInfo(IQuestTask task, int progress, string meta)
{
    public QuestInfo(IQuestTask task, string meta = "") : this(task, progress: 0, meta)
    {
    }

    public IQuestTask Task => task;

    public int Progress { get; set; } = progress;

    /// <summary>What an event must name to count: the faction of a hunt, and nothing for any other task.</summary>
    public string Meta => meta;

    public int Score => task.Tiers.Where(tier => tier.Difficulty <= Progress).Sum(tier => tier.Reward);

    /// <summary>The first tier that is not reached and its index, or null and the number of tiers when all are.</summary>
    public int GetCurrentTier(out ITaskTier? tier)
    {
        int index = task.Tiers.TakeWhile(reached => reached.Difficulty <= Progress).Count();
        tier = task.Tiers.ElementAtOrDefault(index);
        return index;
    }

    /// <summary>Adds progress and tells the score that it earned. False when the task was already finished.</summary>
    public bool AddProgress(int amount, out int reward)
    {
        int before = GetCurrentTier(out ITaskTier? open);
        Progress += amount;
        reward = task.Tiers.Take(before..GetCurrentTier(out _)).Sum(tier => tier.Reward);
        return open is not null;
    }
}

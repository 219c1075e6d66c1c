namespace Brassfold.Cinderlot.Lib.Model.Dailys;

/// <summary>A player's progress in a daily or weekly task.</summary>
public sealed class QuestInfo(IQuestTask task, int progress, string meta)
{
    public QuestInfo(IQuestTask task, string meta = "") : this(task, progress: 0, meta)
    {
    }

    public IQuestTask Task => task;

    public int Progress { get; set; } = progress;

    /// <summary>The faction that the player must hunt. It is empty for other tasks. Only events with the same value count.</summary>
    public string Meta => meta;

    public int Score => task.Tiers.Where(tier => tier.Difficulty <= Progress).Sum(tier => tier.Reward);

    /// <summary>
    /// Returns the index of the first unfinished tier. If all tiers are finished, returns their number, and the tier is null.
    /// </summary>
    public int GetCurrentTier(out ITaskTier? tier)
    {
        int index = task.Tiers.TakeWhile(reached => reached.Difficulty <= Progress).Count();
        tier = task.Tiers.ElementAtOrDefault(index);
        return index;
    }

    /// <summary>
    /// Adds progress and calculates the points that the player earns with it. Returns false if the task was already finished.
    /// </summary>
    public bool AddProgress(int amount, out int reward)
    {
        int before = GetCurrentTier(out ITaskTier? open);
        Progress += amount;
        reward = task.Tiers.Take(before..GetCurrentTier(out _)).Sum(tier => tier.Reward);
        return open is not null;
    }
}

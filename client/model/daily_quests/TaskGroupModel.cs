namespace Brassfold.Cinderlot.Model.DailyQuests;

/// <summary>The state of the score bar, measured in chests.</summary>
/// <param name="Value">The number of chests that the score has reached, plus the progress to the next chest as a fraction.</param>
/// <param name="Rewarded">The number of chests that the player has already opened.</param>
public readonly record struct GroupProgress(float Value, float Rewarded);

public interface ITaskGroupModel : INewNotificationEntitiesHolder
{
    event Action OnInitCompleted;

    IReadOnlyModelItem<int> Score { get; }
    IReadOnlyModelItem<int> RewardedScore { get; }
    IReadOnlyModelItem<GroupProgress> Progress { get; }
    IReadOnlyModelItemList<ITaskInfoModel> TaskList { get; }
    IReadOnlyModelItemList<IRewardInfoModel> RewardsList { get; }

    /// <summary>The time until the tasks are replaced. Null before the first tasks arrive, and after the tasks have expired.</summary>
    IReadOnlyModelItem<ITimerModel?> Timer { get; }
}

/// <summary>The tasks of a day or a week, with their score and the chests that the score unlocks.</summary>
internal sealed class TaskGroupModel : ITaskGroupModel
{
    private readonly ModelItem<int> score = new(0);
    private readonly ModelItem<int> rewardedScore = new(0);
    private readonly ModelItem<GroupProgress> progress = new(default);
    private readonly ModelItemList<TaskInfoModel> taskList = [];
    private readonly ModelItemList<RewardInfoModel> rewardsList = [];
    private readonly ModelItem<ITimerModel?> timer = new(null);

    public event Action? OnInitCompleted;

    public IReadOnlyModelItem<int> Score => score;

    public IReadOnlyModelItem<int> RewardedScore => rewardedScore;

    public IReadOnlyModelItem<GroupProgress> Progress => progress;

    public IReadOnlyModelItemList<ITaskInfoModel> TaskList => taskList;

    public IReadOnlyModelItemList<IRewardInfoModel> RewardsList => rewardsList;

    public IReadOnlyModelItem<ITimerModel?> Timer => timer;

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.DailyQuests;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => rewardsList;

    public void Init(TaskGroupInfo info)
    {
        timer.Set(info.Timer);
        score.Set(info.Score);
        taskList.ClearCollection();
        taskList.AddRange(info.TaskInfos.Select(task => new TaskInfoModel(task)));
        rewardsList.ClearCollection();
        rewardsList.AddRange(info.RewardInfos.Select(chest => new RewardInfoModel(chest)));
        rewardedScore.Set(info.RewardedScore);
        UpdateScoreBar();
        OnInitCompleted?.Invoke();
    }

    public void UpdateProgress(TaskTypeEnum type, int taskProgress, int reward)
    {
        score.Set(score.Value + reward);
        foreach (TaskInfoModel task in taskList.Where(task => task.TaskTypeEnum == type)) task.SetProgress(taskProgress);
        UpdateScoreBar();
    }

    /// <summary>
    /// Sets the player's score and the score up to which the chests have been opened. A value of 0 means that the server has not sent this
    /// score, so the current one is kept.
    /// </summary>
    public void SetScores(int newScore, int newRewardedScore)
    {
        if (newScore != 0) score.Set(newScore);
        if (newRewardedScore == 0) return;

        rewardedScore.Set(newRewardedScore);
        UpdateScoreBar();
    }

    /// <summary>
    /// Removes the timer if the tasks have expired, and returns whether this happened. Waits one second longer, so that they have also
    /// expired on the server when the client requests new ones.
    /// </summary>
    public bool TryExpire(DateTime now)
    {
        if (timer.Value is not { } running || now - running.ReadyTime <= TimeSpan.FromSeconds(1)) return false;

        timer.Set(null);
        return true;
    }

    private void UpdateScoreBar()
    {
        int[] reached = [.. rewardsList.Select(chest => chest.Threshold).TakeWhile(threshold => threshold <= score.Value)];
        int last = reached.LastOrDefault();
        float towardsNext =
            reached.Length < rewardsList.Count ? (float)(score.Value - last) / (rewardsList[reached.Length].Threshold - last) : 0;
        progress.Set(new GroupProgress(reached.Length + towardsNext, reached.Count(threshold => threshold <= rewardedScore.Value)));
    }
}

using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.DailyQuests;

public interface IDailyQuestsModel
{
    event Action<TaskTypeEnum> TaskChanged;

    ITaskGroupModel Day { get; }
    ITaskGroupModel Week { get; }

    /// <summary>Whether the client is waiting for the first tasks, for new tasks or for a reward.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsRequestInProgress { get; }

    void ConsumeRewards(DailyGroupEnum group);
}

public interface IDailyQuestsModelInternal
{
    void InitQuests(TaskGroupInfo? day, TaskGroupInfo? week);
    void UpdateProgress(DailyGroupEnum group, TaskTypeEnum task, int progress, int reward);
    void OnRewardsReceived(DailyGroupEnum group, int score, int rewardedScore);
}

/// <summary>Manages the daily and weekly tasks: claims their rewards, and requests new tasks when the old ones have expired.</summary>
public sealed class DailyQuestsModel(IClient client, TimeProvider clock)
    : IDailyQuestsModel, IDailyQuestsModelInternal, INewNotificationEntitiesHolder, ITickable
{
    private readonly TaskGroupModel day = new();
    private readonly TaskGroupModel week = new();
    private readonly ModelItemList<INewNotificationEntity> entities = [];
    private readonly ModelItem<bool> isRequestInProgress = new(true);

    public event Action<TaskTypeEnum>? TaskChanged;

    public ITaskGroupModel Day => day;

    public ITaskGroupModel Week => week;

    public IReadOnlyModelItem<bool> IsRequestInProgress => isRequestInProgress;

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.DailyQuests;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => entities;

    public void InitQuests(TaskGroupInfo? day, TaskGroupInfo? week)
    {
        entities.ClearCollection();
        Fill(this.day, day);
        Fill(this.week, week);
        isRequestInProgress.Set(false);
        TaskChanged?.Invoke(TaskTypeEnum.none);
    }

    public void UpdateProgress(DailyGroupEnum group, TaskTypeEnum task, int progress, int reward)
    {
        Find(group)?.UpdateProgress(task, progress, reward);
        TaskChanged?.Invoke(task);
    }

    public void OnRewardsReceived(DailyGroupEnum group, int score, int rewardedScore)
    {
        Find(group)?.SetScores(score, rewardedScore);
        isRequestInProgress.Set(false);
    }

    public void ConsumeRewards(DailyGroupEnum group) => Request(session => session.GetDailyQuestsRewards(group));

    public void Tick()
    {
        if (isRequestInProgress.Value) return;

        DateTime now = clock.GetUtcNow().UtcDateTime;
        if (day.TryExpire(now) | week.TryExpire(now)) Request(session => session.GetDailyQuestsInitData());
    }

    private void Request(Action<IClientSession> send)
    {
        // After a login, the server rejects these requests until it has loaded the player. The client then requests the tasks anyway.
        if (isRequestInProgress.Value || !client.IsSessionExist || !client.Session.IsPlayerLoaded) return;

        isRequestInProgress.Set(true);
        send(client.Session);
    }

    private void Fill(TaskGroupModel group, TaskGroupInfo? info)
    {
        if (info is null) return;

        group.Init(info);
        entities.AddRange(group.RewardsList);
    }

    private TaskGroupModel? Find(DailyGroupEnum group) => group switch
    {
        DailyGroupEnum.daily => day,
        DailyGroupEnum.weekly => week,
        _ => null,
    };
}

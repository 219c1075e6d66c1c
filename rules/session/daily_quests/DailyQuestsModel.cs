namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Manages a player's daily and weekly tasks. They earn points, which open chests.</summary>
public sealed partial class DailyQuestsModel(IStuff stuff, Random random, TimeProvider clock)
{
    /// <summary>
    /// Raised after each game event that can advance tasks, even if no task has advanced. Not raised by <see cref="RegisterEventSilent"/>.
    /// </summary>
    public event QuestGroupsDelegate? OnProgressChange;

    public DailyQuestGroup? Day { get; private set; }

    public DailyQuestGroup? Week { get; private set; }

    /// <summary>Replaces the tasks of a day or week that has ended. Its unclaimed chests are lost.</summary>
    /// <param name="localNow">The time on the player's clock.</param>
    public void UpdateQuests(DateTime localNow, int dungeonLevel)
    {
        Day = Renew(Day, DailyGroupEnum.daily, TimeSpan.FromDays(1), localNow, dungeonLevel);
        Week = Renew(Week, DailyGroupEnum.weekly, TimeSpan.FromDays(7), localNow, dungeonLevel);
    }

    public void RegisterEvent(TaskTypeEnum taskType, string meta) => RegisterEvent(taskType, amount: 1, meta);

    public void RegisterEventSilent(TaskTypeEnum taskType) => RegisterEvent(taskType, isSilent: true);

    public void RegisterEvent(TaskTypeEnum taskType, int amount = 1, string meta = "", bool isSilent = false)
    {
        List<DailyQuestChangeProgress> changes = [];
        Register(taskType, amount, meta, changes);
        if (!isSilent) OnProgressChange?.Invoke(changes);
    }

    /// <summary>All chests of a group, including those that have been claimed.</summary>
    public IEnumerable<IQuestReward> GetChests(DailyGroupEnum groupType, DailyQuestGroup group) =>
        stuff.DailyQuests.Rewards.Where(chest => chest.Group == groupType && chest.DungeonLevel == group.DungeonLevel);

    /// <summary>The chests that the player has earned since the last claim.</summary>
    internal IReadOnlyList<IQuestReward> GetDueChests(DailyGroupEnum groupType) => Find(groupType) is { } group
        ? [.. GetChests(groupType, group).Where(chest => chest.Threshold <= group.Score && chest.Threshold > group.RewardedScore)]
        : [];

    /// <summary>Claims all earned chests and returns their contents, or null if there are none.</summary>
    public IReadOnlyList<IContainDrop>? GetRewards(DailyGroupEnum groupType, out int score, out int rewardedScore)
    {
        DailyQuestGroup? group = Find(groupType);
        (score, rewardedScore) = (group?.Score ?? 0, group?.RewardedScore ?? 0);
        IReadOnlyList<IQuestReward> due = GetDueChests(groupType);
        if (group is null || due.Count == 0) return null;

        rewardedScore = group.RewardedScore = due.Max(chest => chest.Threshold);
        return [.. due.SelectMany(chest => chest.Content)];
    }

    public void DebugResetAll()
    {
        Day = null;
        Week = null;
    }

    private static bool IsValidTask(IQuestTask task, int dungeonLevel) => task.DungeonLevel is null || task.DungeonLevel == dungeonLevel;

    private DailyQuestGroup? Find(DailyGroupEnum groupType) =>
        groupType switch { DailyGroupEnum.daily => Day, DailyGroupEnum.weekly => Week, _ => null };

    private IEnumerable<IQuestTask> GetTasks(DailyGroupEnum groupType, int dungeonLevel) =>
        stuff.DailyQuests.Tasks.Where(task => task.Group == groupType && IsValidTask(task, dungeonLevel));

    private DailyQuestGroup Renew(DailyQuestGroup? old, DailyGroupEnum groupType, TimeSpan period, DateTime localNow, int dungeonLevel)
    {
        if (old is { Interval.IsReady: false }) return old;

        DateTime start = DailyPeriod.FindStart(period, clock.UtcNow(), localNow, old?.Interval.ReadyTime);
        IEnumerable<Dailys.QuestInfo> quests = GetTasks(groupType, dungeonLevel).Select(task => CreateNewQuest(task, dungeonLevel));
        return new DailyQuestGroup(new TimerInterval(clock, period, start), quests, dungeonLevel);
    }

    private Dailys.QuestInfo CreateNewQuest(IQuestTask task, int dungeonLevel) => task.Type == TaskTypeEnum.task_hunt
        ? new(task, stuff.Get<DailyHuntMap>().Where(hunt => hunt.DungeonLevel <= dungeonLevel).GetRandomValue(random).FactionKey)
        : new(task);

    private void Register(TaskTypeEnum taskType, int amount, string meta, List<DailyQuestChangeProgress> changes)
    {
        // Weekly tasks can count finished daily tasks, and the points that the player has earned with them.
        if (Advance(Day, DailyGroupEnum.daily) is > 0 and int earned)
        {
            Register(TaskTypeEnum.task_coins, earned, "", changes);
            if (taskType == TaskTypeEnum.task_enter) Register(TaskTypeEnum.task_enter_count, 1, "", changes);
            if (taskType == TaskTypeEnum.task_hunt) Register(TaskTypeEnum.task_hunt_count, 1, "", changes);
        }

        Advance(Week, DailyGroupEnum.weekly);

        int Advance(DailyQuestGroup? group, DailyGroupEnum groupType)
        {
            if (group is null || !group.RegisterEvent(taskType, amount, meta, out int progress, out int reward)) return 0;

            changes.Add(new DailyQuestChangeProgress(taskType, groupType, progress, reward));
            return reward;
        }
    }
}

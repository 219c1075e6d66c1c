namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="DailyQuests"/>
public interface IDailyQuests
{
    IReadOnlyList<IQuestTask> Tasks { get; }

    /// <summary>The chests that players can earn with daily and weekly tasks, for all dungeon levels.</summary>
    IReadOnlyList<IQuestReward> Rewards { get; }
}

/// <summary>The daily and weekly tasks and chests from the tables. All sessions share them.</summary>
public sealed class DailyQuests(IStuff stuff) : IDailyQuests
{
    public IReadOnlyList<IQuestTask> Tasks { get; } =
    [
        .. stuff.Get<DailyQuestMap>().GroupBy(row => row.Timer)
            .SelectMany(timer => timer.GroupBy(row => row.Type).SelectMany(tiers => BuildTasks(tiers.Key, timer.Key, tiers, stuff))),
    ];

    public IReadOnlyList<IQuestReward> Rewards { get; } =
    [
        .. from level in stuff.Get<DailyRewardDropMap>().GroupBy(drop => drop.DungeonLevel)
           from chest in stuff.Get<DailyRewardKeyMap>()
           let content = level.Where(drop => drop.RewardKey == chest.RewardKey)
               .Select(drop => new RewardContent(drop.RewardKey, drop.DropType, drop.DropKey, drop.Amount))
           select new QuestReward(chest.RewardKey, chest.RewardTimer, chest.GraphicsKey, chest.OpenCost, level.Key, content),
    ];

    private static IEnumerable<QuestTask> BuildTasks(
        TaskTypeEnum type, DailyGroupEnum group, IEnumerable<DailyQuestMap> tiers, IStuff stuff)
    {
        if (type != TaskTypeEnum.task_fuel)
        {
            IEnumerable<DailyQuestMap> sortedTiers = tiers.OrderBy(tier => tier.Difficulty);
            return [new QuestTask(type, group, [.. sortedTiers.Select(tier => new TaskTier(tier.Difficulty, tier.Reward))])];
        }

        // Trips to harder locations can cost more fuel, so each dungeon level has its own fuel task.
        return stuff.Get<DailyFuelMap>().Select(fuel =>
            new QuestTask(type, group, [.. tiers.Select(tier => new TaskTier(fuel.Difficulty, tier.Reward))], fuel.DungeonLevel));
    }
}

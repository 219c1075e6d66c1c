namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="DailyQuests"/>
public interface IDailyQuests
{
    IReadOnlyList<IQuestTask> Tasks { get; }

    /// <summary>Every score chest at every dungeon level.</summary>
    IReadOnlyList<IQuestReward> Rewards { get; }
}

/// <summary>The daily and weekly tasks and chests that the tables define, shared by all sessions.</summary>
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
            IEnumerable<DailyQuestMap> rising = tiers.OrderBy(tier => tier.Difficulty);
            return [new QuestTask(type, group, [.. rising.Select(tier => new TaskTier(tier.Difficulty, tier.Reward))])];
        }

        // Trips cost more fuel further out, so each dungeon level has a fuel task of its own.
        return stuff.Get<DailyFuelMap>().Select(fuel =>
            new QuestTask(type, group, [.. tiers.Select(tier => new TaskTier(fuel.Difficulty, tier.Reward))], fuel.DungeonLevel));
    }
}

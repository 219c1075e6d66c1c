using DailyProgress = Brassfold.Cinderlot.Lib.Model.Dailys.QuestInfo;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class DailyCatalogueTests
{
    [Fact]
    public async Task The_tiers_of_a_daily_task_are_sorted_by_difficulty()
    {
        Stuff stuff = await new SampleTables()
            .Replace("DailyQuests.csv", """
                Type,Timer,Difficulty,Reward
                task_fight,daily,5,20
                task_fight,weekly,30,50
                task_fuel,daily,1,15
                task_fight,daily,2,10
                """)
            .Replace("DailyFuel.csv", "DungeonLevel,Difficulty\n1,40\n2,80")
            .LoadAsync();

        Assert.Equal(
            ["daily task_fight : 2/10 5/20", "daily task_fuel 1: 40/15", "daily task_fuel 2: 80/15", "weekly task_fight : 30/50"],
            from task in stuff.DailyQuests.Tasks
            let tiers = task.Tiers.Select(tier => $"{tier.Difficulty}/{tier.Reward}")
            select $"{task.Group} {task.Type} {task.DungeonLevel}: {string.Join(' ', tiers)}");
    }

    [Fact]
    public async Task The_content_of_each_daily_chest_depends_on_the_dungeon_level()
    {
        Stuff stuff = await new SampleTables().LoadAsync();

        Assert.Equal(
            [("box", 1, 10), ("safe", 1, 1), ("box", 2, 20), ("safe", 2, 0)],
            stuff.DailyQuests.Rewards.Where(chest => chest.Threshold >= 40)
                .Select(chest => (chest.Key, chest.DungeonLevel, chest.Content.Sum(drop => drop.Amount))));
    }

    [Theory]
    [InlineData(0, 2, true, 0, 0)]
    [InlineData(0, 4, true, 10, 10)]
    [InlineData(4, 6, true, 70, 80)]
    [InlineData(10, 1, false, 0, 80)]
    public void Each_tier_of_a_daily_task_gives_its_points_only_once(int before, int amount, bool counts, int reward, int score)
    {
        TaskTier[] tiers = [new(3, 10), new(5, 20), new(10, 50)];
        var quest = new DailyProgress(new QuestTask(TaskTypeEnum.task_fight, DailyGroupEnum.daily, tiers), before, meta: "");

        Assert.Equal(counts, quest.AddProgress(amount, out int earned));
        Assert.Equal((reward, score, before + amount), (earned, quest.Score, quest.Progress));
    }
}

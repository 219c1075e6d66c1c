/*
 * Checks the events, errors and rounding of single stats. StatsBase reports when a stat appears or
 * disappears, while the stat object itself reports changes of its value, so a listener needs both
 * to follow a stat through its whole life.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class StatsTests
{
    [Fact]
    public void Every_change_of_a_stat_raises_an_event()
    {
        var stats = new StatsBase();
        List<string> events = [];
        stats.OnStatAdded += (_, stat) => events.Add($"added {stat.Value}");
        stats.OnStatRemoved += (_, stat) => events.Add($"removed {stat.Value}");

        stats.AddStat(StatType.Speed, 2);
        // The stat object exists only after the first AddStat, so its event cannot be subscribed
        // to earlier.
        stats.Stats.GetValueOrDefault(StatType.Speed)!.OnValueChanged += value => events.Add($"now {value}");
        stats.AddStats(TestCreature.Item(StatType.Speed, 3));
        // Setting the value that the stat already has still raises the event. The subtraction then
        // reports 0 first, and the removal event carries the subtracted 5.
        stats.SetStat(StatType.Speed, 5);
        stats.SubtractStat(StatType.Speed, StatFactory.Create(StatType.Speed, 5));

        Assert.Equal(["added 2", "now 5", "now 5", "now 0", "removed 5"], events);
        Assert.Empty(stats.Stats);
    }

    /// <summary>
    /// One case goes below zero (5 - 6 = -1), the other subtracts a stat that is not there. The
    /// exact messages are part of the check.
    /// </summary>
    [Theory]
    [InlineData(StatType.Speed, "[Hero.UnequipHero] EquipmentStats[bonusItem.Key] < 0: Speed = -1")]
    [InlineData(StatType.Heal, "[Hero.UnequipHero] !EquipmentStats.ContainsKey(bonusItem.Key) bonusItem.Key = Heal")]
    public void Subtracting_more_than_the_value_of_a_stat_fails(StatType type, string message)
    {
        StatsBase stats = TestCreature.Item(StatType.Speed, 5);
        var error = Assert.Throws<InvalidOperationException>(() => stats.SubtractStat(type, StatFactory.Create(type, 6)));
        Assert.Equal(message, error.Message);
    }

    /// <summary>
    /// The matching bonus is a factor: 45 * 1.1 = 49.5 becomes 50. Halves go to the even number, so
    /// 6.5 becomes 6, and 44.5 becomes 44 even with a bonus of 0. A bonus for another stat leaves
    /// 45.7 unrounded.
    /// </summary>
    [Theory]
    [InlineData(45, StatType.Speed, 0.1, 50)]
    [InlineData(5, StatType.Speed, 0.3, 6)]
    [InlineData(44.5, StatType.Speed, 0, 44)]
    [InlineData(45.7, StatType.Heal, 0.3, 45.7)]
    public void A_stat_is_rounded_only_if_the_blacksmith_increases_it(decimal value, StatType bonusType, decimal bonus, decimal expected) =>
        Assert.Equal(expected, StatFactory.CalculateBlacksmithBonuse(value, StatType.Speed, [StatFactory.Create(bonusType, bonus)]));
}

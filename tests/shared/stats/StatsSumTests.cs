/*
 * Checks how a creature's own stats, equipment, talismans and buffs are combined into one sum, and
 * that this sum follows later changes. SumWith connects the creature and the buff holder. From
 * then on the sum reports changes through StatsUpdated until it is disposed. xUnit creates a new
 * instance of the class for each case, so the two fields start fresh.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class StatsSumTests
{
    private readonly TestCreature creature = new(1, CharacterRoleEnum.None);
    private readonly BuffStatsProvidersHolder buffs = new();

    // The creature gets a value of 5 for the first stat type from equipment, 20 from a talisman and 3 from a buff. The test then reads the
    // second stat type.
    [Theory]
    [InlineData(StatType.Strength, StatType.Strength, 21)]
    [InlineData(StatType.Technic, StatType.ActionCost, 1.275)]
    [InlineData(StatType.Dexterity, StatType.Accuracy, 21)]
    [InlineData(StatType.Dexterity, StatType.Critical, 10.5)]
    [InlineData(StatType.Speed, StatType.Evasion, 42)]
    [InlineData(StatType.Endurance, StatType.Health, 180)]
    [InlineData(StatType.Health, StatType.Health, 100)]
    [InlineData(StatType.ChemicalResistance, StatType.ChemicalResistance, 28)]
    [InlineData(StatType.Accuracy, StatType.Accuracy, 38)]
    [InlineData(StatType.Evasion, StatType.Evasion, 48)]
    [InlineData(StatType.Critical, StatType.Critical, 33)]
    [InlineData(StatType.Heal, StatType.Heal, 25)]
    [InlineData(StatType.ItemDrop, StatType.ItemDrop, 25)]
    [InlineData(StatType.FirePower, StatType.FirePower, 5)]
    public void Each_stat_of_a_creature_includes_only_the_equipment_and_buffs_that_apply_to_it(
        StatType given, StatType read, decimal expected)
    {
        // Equipment is added before the sum is created, the talisman and the buff after it, so
        // both the initial reading and later updates are covered. The Strength result fits a base
        // of 10 with the talisman as a percentage: (10 + 5) * 1.2 + 3 = 21. For resistances the
        // parts are simply added: 5 + 20 + 3 = 28.
        creature.Equipment.Add(0, TestCreature.Item(given, 5));
        using var sum = creature.SumWith(buffs);
        creature.Talismans.Add(0, TestCreature.Item(given, 20));
        buffs.Add(BuffOf(given, 3));

        Assert.Equal(expected, sum[read].Value);
    }

    [Theory]
    [InlineData(100, 0.5)]
    [InlineData(0, 1)]
    [InlineData(-10, 1.5)]
    [InlineData(-150, 3)]
    public void A_negative_resistance_increases_damage_logarithmically(int rating, decimal multiplier)
    {
        // The sum exists before the rating is set, so it must pick up the change. The negative
        // rows fit 1 + log4(1 + r / 10) for a rating of -r: 10 gives 1.5 and 150 gives 3.
        using var sum = creature.SumWith(buffs);
        creature.Stats.SetStat(StatType.PhysicalResistance, rating);
        Assert.Equal(multiplier, sum.PhysicalDamageTakenMultiplier.Value, precision: 20);
    }

    [Fact]
    public void The_stats_of_a_creature_follow_its_equipped_items_until_the_sum_is_disposed()
    {
        StatsBase first = TestCreature.Item(StatType.Strength, 5);
        StatsBase second = new();
        creature.Equipment.Add(0, first);
        var sum = creature.SumWith(buffs);
        List<decimal> seen = [];
        sum.StatsUpdated += () => seen.Add(sum.Strength.Value);

        // With a base of 10, the item raised to 6 gives 16. Replacing it with the empty item gives
        // 10, and the removed item no longer has any influence. The second item then gives 12 and
        // 13. Changes after Dispose must not add an entry.
        first.IncStat(StatType.Strength);
        creature.Equipment.Set([new(1, second)]);
        first.IncStat(StatType.Strength);
        second.AddStat(StatType.Strength, 2);
        second.IncStat(StatType.Strength);

        sum.Dispose();
        second.IncStat(StatType.Strength);
        creature.Stats.IncStat(StatType.Strength);
        creature.Equipment.Remove(1);
        buffs.Add(BuffOf(StatType.Strength, 1));

        Assert.Equal([16, 10, 12, 13], seen);
    }

    [Fact]
    public void Removing_equipment_or_a_buff_that_the_creature_does_not_have_causes_an_exception()
    {
        Assert.Equal("Item to delete not found", Assert.Throws<ArgumentException>(() => creature.Equipment.Remove(0)).Message);
        Assert.Equal("Buff to delete not found", Assert.Throws<ArgumentException>(() => buffs.Remove(BuffOf(StatType.Speed, 1))).Message);
    }

    /// <summary>
    /// The stamp's DamageType holds the stat that the buff raises.
    /// </summary>
    private static MagicSkillEffectInstance BuffOf(StatType type, decimal value) =>
        new(value, wait: false, new EffectStamp("", Buff, DamageType: type), 1);
}

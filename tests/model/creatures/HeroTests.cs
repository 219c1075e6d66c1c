/*
 * Checks how health and power follow from base stats, equipment and talismans. The tests share a
 * hero built from small round numbers, change its items or stats and read both values through
 * HealthAndPower. Changes must reach the hero without a further call, even when an item that is
 * already worn is altered.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Creatures.Monster;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Cinderlot.Client.Model.Tests.Creatures;

/// <summary>
/// In these tests, every base stat is 20. Each point of endurance adds 10 health, and each point of strength adds 2 power.
/// </summary>
public class HeroTests
{
    private static readonly CreatureConstants Constants =
        ClientSession.CreatureConstantsFactory.Create(new() { HealthEnduranceMod = 10, ResInfluence = 1, SkillCdSpeedMod = 1 });

    /// <summary>
    /// Starts with 50 health out of a possible 200, so that a test can tell the given value from a
    /// calculated one.
    /// </summary>
    private readonly Hero hero = new(Data(), Constants, health: 50, new Dictionary<StatType, decimal> { [StatType.Strength] = 2 });

    [Fact]
    public void Health_and_power_change_with_the_equipment_of_a_hero()
    {
        Assert.Equal((50, 40), HealthAndPower());

        EquipmentItem club = Weapon(StatFactory.Create(StatType.Strength, 5));
        // Strength rises to 25, which gives 50 power. Health jumps from the given 50 to the
        // calculated 20 * 10 = 200, although the club adds no endurance.
        hero.Equip(0, club);
        Assert.Equal((200, 50), HealthAndPower());

        // Alters the worn club in place: the strength bonus disappears and one point of endurance
        // gives 210 health.
        club.UpdateItem(Weapon(StatFactory.Create(StatType.Endurance, 1)));
        Assert.Equal((210, 40), HealthAndPower());

        hero.UnequipEquipment(0);
        Assert.Equal((200, 40), HealthAndPower());
    }

    [Fact]
    public void A_talisman_increases_the_power_of_a_hero_by_the_predicted_amount()
    {
        hero.Equip(0, Weapon(StatFactory.Create(StatType.Strength, 5)));
        var charm = new TalismanItem(
            2, "charm", "", RarityEnum.Rare, 1, new(), [], [StatFactory.CreateTalismanStat(StatType.Strength, 20)], false, [], default);
        // The talisman adds 20 percent of the strength including the weapon: 25 * 0.2 = 5 points,
        // or 10 power. Taken from the base of 20 it would be 8.
        Assert.Equal(10, hero.CalculateTalismanPowerForCurrentHero(charm.Stats.Values));

        // Has the same slot number as the weapon but does not replace it. Without the weapon the
        // power would be 48.
        hero.Equip(0, charm);
        Assert.Equal(60, hero.Power.Value);

        // Percentages are added up before they are applied: 25 * 1.4 = 35 points, or 70 power.
        // Applied one after the other they would give 72.
        charm.AddStatBonuses([StatFactory.CreateTalismanStat(StatType.Strength, 20)]);
        Assert.Equal(70, hero.Power.Value);
    }

    [Fact]
    public void When_the_base_stats_of_a_hero_change_the_health_and_power_change_too()
    {
        // Fetched before the change, to prove that the existing stat object is updated and not
        // replaced, so listeners bound to it stay connected.
        IStat strength = hero.CreatureStats[StatType.Strength];

        hero.HandleStatchange(BaseStats(30));

        Assert.Equal(30, strength.Value.Value);
        Assert.Equal((300, 60), HealthAndPower());
    }

    [Theory]
    [InlineData(false, "rat_name")]
    [InlineData(true, "rat")]
    public void The_name_of_a_monster_is_translated_but_the_name_of_an_enemy_hero_is_not(bool isHero, string name)
    {
        var enemy = new Enemy(Data(), Constants, bonusHitChance: 0, power: 7, isHero, isBoss: false);

        Assert.Equal((name, 200m), (enemy.Name, enemy.Health.Value));
    }

    private static CreatureData Data() => new(1, "gunner", "rat", BaseStats(20));

    /// <summary>
    /// In the pattern, "and" binds more tightly than "or": it takes the range from Strength to
    /// Endurance, plus Evasion. The range follows the numeric order of the enum, so moving its
    /// members changes this selection.
    /// </summary>
    private static IEnumerable<Stat> BaseStats(decimal value) =>
        Enum.GetValues<StatType>().Where(type => type is >= StatType.Strength and <= StatType.Endurance or StatType.Evasion)
            .Select(type => StatFactory.Create(type, value));

    private static EquipmentItem Weapon(Stat stat) =>
        new(1, "club", 1, RarityEnum.Common, false, default, "", "", "", "", [stat], false, false, []);

    private (decimal Health, decimal Power) HealthAndPower() => (hero.Health.Value, hero.Power.Value);
}

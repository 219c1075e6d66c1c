/*
 * Checks two rules of a battle's start: the order of the first turns, and the battle's
 * independence from later changes to its heroes. The order test builds both squads with Squad,
 * lets Coin decide a tie of speeds, and reads the turn order from the ActivePoints that the
 * factory has given out. The other test plays a whole forecast and then changes the hero who took
 * part.
 */
using Brassfold.Cinderlot.Lib.Model.BattleModel;

namespace Brassfold.Cinderlot.Tests.Rules;

public class FightOrderTests
{
    [Theory]
    [InlineData("8 10", "9", 0, "h10 e9 h8")]
    [InlineData("5 4", "9 8 7", 0, "e9 h5 e8 h4 e7")] // the sides take turns, even if all heroes are slower
    [InlineData("5", "5", 0, "h5 e5")]
    [InlineData("5", "5", 1, "e5 h5")]
    public void The_first_turns_alternate_between_heroes_and_enemies_and_each_side_starts_with_its_fastest_fighter(
        string heroSpeeds, string enemySpeeds, int coin, string order)
    {
        var (heroes, enemies) =
            FightCreaturesFactory.GenerateFightCreatures(Squad("h", heroSpeeds), Squad("e", enemySpeeds), new Coin(coin), 100);

        // More points mean an earlier turn, so sorting downwards gives the order of play.
        FightCreatureModel[] fighters = [.. heroes.Concat(enemies).OrderByDescending(fighter => fighter.ActivePoints)];
        Assert.Equal(order, string.Join(' ', fighters.Select(fighter => fighter.CreatureModel.Name)));
        // The points fall from first to last: with three fighters the first has 100,300 and the
        // last 100,100.
        Assert.Equal((100_000 + 100 * fighters.Length, 100_100), (fighters[0].ActivePoints, fighters[^1].ActivePoints));
    }

    [Fact]
    public void Changing_a_hero_after_a_battle_does_not_change_the_finished_battle()
    {
        var hero = new Hero(1, "hero_gunner_w", RarityEnum.Common, "Wren", World.Stuff, new Random(1));
        var battle = Forecast.Play([hero], [.. Squad("e", "5")], _ => [], "Map", new SerializableRandom(1, 0), World.Stuff)!;
        decimal dexterity = hero.CreatureStatsSum.Dexterity.Value;

        hero.AllocatePointsToStats(100);

        // This would fail if the battle shared its stats with the live hero.
        Assert.Equal(dexterity, battle.HeroesSquad[0].CreatureStatsSum.Dexterity.Value);
    }

    /// <summary>
    /// Side and speed form the name, as in "h10", because the ids are all 1 and could not tell the
    /// fighters apart.
    /// </summary>
    private static IEnumerable<Enemy> Squad(string side, string speeds) => speeds.Split(' ').Select(speed => new Enemy(
        World.Stuff, id: 1, "gunner", side + speed, World.Stuff.Get<StuffHeroClass>().Row("gunner").Skills,
        [new(StatType.Speed, int.Parse(speed)), new(StatType.Endurance, 10), new(StatType.Dexterity, 50)],
        CharacterRoleEnum.SingleDamage, "hero_gunner_m", RarityEnum.Common, power: 0));

    /// <summary>
    /// Ignores the bounds and returns the given side, so with equal speeds 0 lets the hero begin
    /// and 1 the enemy.
    /// </summary>
    private sealed class Coin(int side) : IRandom
    {
        public int Next() => side;

        public int Next(int min, int max) => side;
    }
}

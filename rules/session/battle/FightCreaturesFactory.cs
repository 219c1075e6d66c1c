namespace Brassfold.Cinderlot.Lib.Model.BattleModel;

/// <summary>Creates the fighters of a new battle and determines the initial turn order.</summary>
public static class FightCreaturesFactory
{
    // Action points are rarely restored, so all fighters start with more than they can use.
    private const decimal StartingPoints = 100_000;

    /// <summary>
    /// Compares the fastest hero with the fastest enemy, then the second fastest ones, and so on. The faster one of each pair acts first.
    /// If both are equally fast, the order is random.
    /// </summary>
    public static (List<FightCreatureModel> Heroes, List<FightCreatureModel> Enemies) GenerateFightCreatures(
        IEnumerable<Creature> heroes, IEnumerable<Creature> enemies, IRandom random, decimal combatStartAP)
    {
        Creature[] heroLine = [.. heroes.OrderByDescending(SpeedOf)];
        Creature[] enemyLine = [.. enemies.OrderByDescending(SpeedOf)];
        List<FightCreatureModel> heroSquad = [], enemySquad = [];
        int unplaced = heroLine.Length + enemyLine.Length;

        for (int rank = 0; unplaced > 0; rank++)
        {
            Creature? hero = heroLine.ElementAtOrDefault(rank);
            Creature? enemy = enemyLine.ElementAtOrDefault(rank);
            bool enemyFirst = hero is not null && enemy is not null && Outruns(enemy, hero);

            if (enemyFirst) Place(enemy, enemySquad);
            Place(hero, heroSquad);
            if (!enemyFirst) Place(enemy, enemySquad);
        }

        return (heroSquad, enemySquad);

        bool Outruns(Creature enemy, Creature hero) =>
            SpeedOf(enemy) == SpeedOf(hero) ? random.Next(0, 2) == 1 : SpeedOf(enemy) > SpeedOf(hero);

        void Place(Creature? creature, List<FightCreatureModel> squad)
        {
            if (creature is null) return;

            decimal activePoints = unplaced * combatStartAP + StartingPoints;
            unplaced--;
            squad.Add(new FightCreatureModel(creature, activePoints, (creature as Hero)?.CurrentCValue ?? 0));
        }
    }

    private static decimal SpeedOf(Creature creature) => creature.CreatureStatsSum.Speed.Value;
}

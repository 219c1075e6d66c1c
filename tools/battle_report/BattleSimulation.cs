using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>The results of a series of battles. Unfinished battles have exceeded the maximum number of turns.</summary>
internal readonly record struct Score(int Fights, int Won, int Unfinished)
{
    public int PercentWon => (int)Math.Round(100.0 * Won / Fights);
}

/// <summary>
/// Simulates battles of the squads that players are expected to have, against monsters and generated arena squads. It uses the rules of the
/// server, and the results depend only on the tables.
/// </summary>
internal sealed class BattleSimulation(IStuff stuff, int fights)
{
    // At high levels, creating a squad takes several times as long as a battle, so each squad fights several times.
    private const int FightsPerSquad = 5;

    /// <param name="hand">Chooses the targets of the heroes' attacks. If it is null, the AI chooses them.</param>
    public Score AgainstMonsters(string squadKey, int level, ManualPlayer? hand = null, int ahead = 0)
    {
        ABTesting nativeBalance = ABTestingFactory.Create(stuff, new Random(0));
        nativeBalance.Init(newUser: false);
        return Fight(
            level, ahead, Battle.MapEnrageKey, (_, _) => MonsterSquads.GenerateMonstersSquad(squadKey, nativeBalance, new(), stuff),
            hand is null ? Replicas.PlayByAI : hand.PlayTurn);
    }

    public Score AgainstGeneratedSquads(RatingLeagueTable league, int level) => Fight(level, 0, Battle.ArenaEnrageKey, (heroes, random) =>
        FakeSquadGenerator.GenerateFakeSquad(heroes, fakeNames: [], new IdGenerator().GenerateMonsterId, league, random, stuff).Creatures,
        Replicas.PlayByAI);

    private Score Fight(
        int level, int ahead, string enrageKey, Func<Hero[], Random, IEnumerable<Enemy>> createEnemies, Action<Replica, IRandom> playTurn)
    {
        var seeds = new Random(level);
        var expected = new ExpectedSquad(stuff);
        Hero[] heroes = [];
        int won = 0, endless = 0;

        for (int fight = 0; fight < fights; fight++)
        {
            if (fight % FightsPerSquad == 0) heroes = expected.Roll(level, fight / FightsPerSquad, ahead);

            // Each battle has its own random generator, so that one battle does not influence the random numbers of the next.
            var random = new Random(seeds.Next());
            var rolls = new SerializableRandom(random.Next(), step: 0);
            var battle = Forecast.Play(heroes, createEnemies(heroes, random), DefaultTactic, enrageKey, rolls, stuff, playTurn);
            if (battle is null) endless++;
            else if (battle.IsOver(out bool win) && win) won++;
        }

        return new Score(fights, won, endless);

        IEnumerable<Model.Shared.Battle.CellBehavior> DefaultTactic(Hero hero) => Tactics.OfClass(hero.Class, stuff);
    }
}

using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.BattleModel;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.BattleReport;

/// <summary>How a series of fights went; an endless one is one that outlasted the analyzer's limit of turns.</summary>
internal readonly record struct Score(int Fights, int Won, int Endless)
{
    public int PercentWon => (int)Math.Round(100.0 * Won / Fights);
}

/// <summary>Lets expected squads fight on the server's own rules. The same tables always give the same scores.</summary>
internal sealed class Trials(IStuff stuff, int fights)
{
    // Raising a squad takes longer than its fight, so each one fights several times.
    private const int FightsOfOneSquad = 5;

    /// <param name="hand">Who takes the heroes' attacks into his own hand, if anybody does.</param>
    public Score AgainstMonsters(string squadKey, int level, Hand? hand = null, int ahead = 0)
    {
        ABTesting nativeBalance = ABTestingFactory.Create(stuff, new Random(0));
        nativeBalance.Init(newUser: false);
        return Fight(
            level, ahead, Battle.MapEnrageKey, (_, _) => MonsterSquads.GenerateMonstersSquad(squadKey, nativeBalance, new(), stuff),
            hand is null ? Replicas.PlayByAI : hand.PlayTurn);
    }

    public Score AgainstInventedSquads(RatingLeagueTable league, int level) => Fight(level, 0, Battle.ArenaEnrageKey, (heroes, random) =>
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
            if (fight % FightsOfOneSquad == 0) heroes = expected.Roll(level, fight / FightsOfOneSquad, ahead);

            // A generator for each fight: how much one of them draws must not decide the next.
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

using System.Globalization;
using Brassfold.Cinderlot.Lib.Common.V1;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>Plays random battles like the client, with lost connections. The server must accept all turns.</summary>
/// <remarks>The environment variable <c>RANDOM_BATTLES</c> sets the number of battles, which must be a multiple of 50.</remarks>
public class RandomBattleTests
{
    private const int BattlesPerPlayer = 50;
    private const int DefaultBattles = 300;
    private const int MaxTurns = 500;

    private static readonly int Battles =
        int.TryParse(Environment.GetEnvironmentVariable("RANDOM_BATTLES"), CultureInfo.InvariantCulture, out int requested)
            ? requested
            : DefaultBattles;

    private int turns;
    private int reconnections;

    [Fact]
    public async Task The_server_accepts_all_correct_turns_of_random_battles()
    {
        await Parallel.ForAsync(0, Battles / BattlesPerPlayer, (seed, _) => PlayAsync(seed));

        Console.WriteLine($"{Battles} random battles: {turns} turns, {reconnections} reconnections");
        Assert.InRange(reconnections, Battles / 5, int.MaxValue);
    }

    private async ValueTask PlayAsync(int seed)
    {
        var random = new Random(seed);
        Game game = await Game.StartAsync(World.Town, seed);
        foreach (Hero hero in game.Player.Heroes) game.Train(hero, random.Next(1, 35), random);

        bool inArena = seed % 3 == 0;
        for (int battle = 0; battle < BattlesPerPlayer; battle++)
        {
            string opponent = inArena ? await AddArenaOpponentAsync(game, random) : await ChooseMapOpponentAsync(game, random);
            try
            {
                await FightAsync(game, inArena ? await game.StartPvpAsync() : await game.StartMapBattleAsync(), random);
            }
            catch (InvalidOperationException exception)
            {
                Assert.Fail($"Player {seed}, battle {battle} against {opponent}: {exception.Message}");
            }

            // Ends the battle without its result, because a defeat would end the expedition.
            game.Player.Battle.Finish();
            foreach (Hero hero in game.Player.HeroGroups.SelectMany(group => group)) hero.Reset();
        }
    }

    private static async Task<string> ChooseMapOpponentAsync(Game game, Random random)
    {
        var squads = game.Stuff.Get<MonsterSquadTable>();
        string squad = squads.ElementAt(random.Next(squads.Count())).Key;
        await game.MeetSquadAsync(squad);
        return squad;
    }

    /// <summary>
    /// Adds an opponent with random tactics in half of all cases. In the other half, the arena selects an earlier opponent or generates
    /// one. Returns a description for error messages.
    /// </summary>
    private static async Task<string> AddArenaOpponentAsync(Game game, Random random)
    {
        game.Set(ResourceEnum.ArenaInterst, 100);
        if (random.Next(2) == 0) return "an earlier or a generated squad";

        // The arena selects the opponent with the closest rating. With equal ratings, it would always select the first ones again.
        game.Player.Arena.Elo = ArenaSetup.Balance.StartElo + game.Host.Players.Count;
        await game.AddRival(game.Player.Arena.Elo, hero => hero.Cells.Add(hero.Skills.Select(skill => new CellBehaviour
        {
            SkillKey = skill,
            CellPriority = random.Next(4),
            ConditionHealth = random.Next(3) * random.Next(-10, 11) / 20f,
            ConditionAmount = random.Next(3),
            SkillDelayMax = random.Next(2) * 2,
            IgnoreBuffRestriction = random.Next(2),
            GoalPriorities =
            {
                Enumerable.Range(1, random.Next(3))
                    .Select(rank => new TargetPriority { PriorityId = rank, TargetCreatureRole = random.Next(8) }),
            },
        })));
        return "a squad with random tactics";
    }

    private async Task FightAsync(Game game, BotBattle battle, Random random)
    {
        battle.PercentOfRandomTurns = random.Next(3) * 20;
        for (int turn = 0; !battle.IsOver; turn++)
        {
            // Two squads that heal more than they damage would fight endlessly.
            if (turn == MaxTurns) return;

            // Sometimes the connection is lost before or after the turn, or the host stops.
            int incident = random.Next(250);
            Msg.BattleTurnRequest report = battle.PlayTurn();
            if (incident != 0) await game.ReportAsync(report);
            Interlocked.Increment(ref turns);
            if (incident > 2) continue;

            Interlocked.Increment(ref reconnections);
            if (incident != 2) await game.Connection.CloseAsync();
            await game.LoginAsync();
            if (game.Snapshot.BattleInitData is not { } running) return;

            int percent = battle.PercentOfRandomTurns;
            battle = game.Bot.CreateBattle(running, game.KnownHeroes);
            battle.PercentOfRandomTurns = percent;
        }

        Assert.True(game.Player.Battle.BattleProcess!.IsOver(out bool won));
        Assert.Equal(battle.IsWon, won);
    }
}

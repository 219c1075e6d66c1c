using System.Globalization;
using Brassfold.Cinderlot.Lib.Common.V1;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>Honest clients fight whatever there is to fight, on lines that break, and none of their turns may be refused.</summary>
/// <remarks>The environment variable <c>HONEST_BATTLES</c> asks for more battles than the few hundred of a normal run.</remarks>
public class HonestBattleTests
{
    private const int BattlesOfOnePlayer = 50;
    private const int FewBattles = 300;
    private const int LongBattle = 500;

    private static readonly int Battles =
        int.TryParse(Environment.GetEnvironmentVariable("HONEST_BATTLES"), CultureInfo.InvariantCulture, out int asked)
            ? asked
            : FewBattles;

    private int turns;
    private int returns;

    [Fact]
    public async Task No_turn_of_an_honest_client_is_refused()
    {
        await Parallel.ForAsync(0, Battles / BattlesOfOnePlayer, (seed, _) => PlayAsync(seed));

        Console.WriteLine($"{Battles} honest battles: {turns} turns, {returns} returns to a running battle");
        Assert.InRange(returns, Battles / 5, int.MaxValue);
    }

    private async ValueTask PlayAsync(int seed)
    {
        var dice = new Random(seed);
        Game game = await Game.StartAsync(World.Town, seed);
        foreach (Hero hero in game.Player.Heroes) game.Train(hero, dice.Next(1, 35), dice);

        bool inArena = seed % 3 == 0;
        for (int battle = 0; battle < BattlesOfOnePlayer; battle++)
        {
            string opponent = inArena ? await InviteRivalAsync(game, dice) : await FaceSomebodyAsync(game, dice);
            try
            {
                await FightAsync(game, inArena ? await game.StartPvpAsync() : await game.StartMapBattleAsync(), dice);
            }
            catch (InvalidOperationException refusal)
            {
                Assert.Fail($"Player {seed}, battle {battle} against {opponent}: {refusal.Message}");
            }

            // A lost one would cost him his car and his crew.
            game.Player.Battle.Finish();
            foreach (Hero hero in game.Player.HeroGroups.SelectMany(group => group)) hero.Reset();
        }
    }

    private static async Task<string> FaceSomebodyAsync(Game game, Random dice)
    {
        var squads = game.Stuff.Get<MonsterSquadTable>();
        string squad = squads.ElementAt(dice.Next(squads.Count())).Key;
        await game.FaceAsync(squad);
        return squad;
    }

    /// <summary>Half of the opponents are invented, the others follow tactics that some player may have written.</summary>
    private static async Task<string> InviteRivalAsync(Game game, Random dice)
    {
        game.Set(ResourceEnum.ArenaInterst, 100);
        if (dice.Next(2) == 0) return "an invented squad";

        await game.AddRival(game.Player.Arena.Elo, hero => hero.Cells.Add(hero.Skills.Select(skill => new CellBehaviour
        {
            SkillKey = skill,
            CellPriority = dice.Next(4),
            ConditionHealth = dice.Next(3) * dice.Next(-10, 11) / 20f,
            ConditionAmount = dice.Next(3),
            SkillDelayMax = dice.Next(2) * 2,
            IgnoreBuffRestriction = dice.Next(2),
            GoalPriorities =
            {
                Enumerable.Range(1, dice.Next(3))
                    .Select(rank => new TargetPriority { PriorityId = rank, TargetCreatureRole = dice.Next(8) }),
            },
        })));
        return "a published squad";
    }

    private async Task FightAsync(Game game, BotBattle battle, Random dice)
    {
        battle.PercentOfWhims = dice.Next(3) * 20;
        for (int turn = 0; !battle.IsOver; turn++)
        {
            // Two squads who heal better than they hurt would go on for ever.
            if (turn == LongBattle) return;

            // Now and then the line breaks: before or behind the turn, or because the host has died.
            int mishap = dice.Next(250);
            Msg.BattleTurnRequest report = battle.PlayTurn();
            if (mishap != 0) await game.ReportAsync(report);
            Interlocked.Increment(ref turns);
            if (mishap > 2) continue;

            Interlocked.Increment(ref returns);
            if (mishap != 2) await game.Connection.CloseAsync();
            await game.LoginAsync();
            if (game.Snapshot.BattleInitData is not { } running) return;

            int whims = battle.PercentOfWhims;
            battle = game.Bot.Enter(running, game.KnownHeroes);
            battle.PercentOfWhims = whims;
        }

        Assert.True(game.Player.Battle.BattleProcess!.IsOver(out bool won));
        Assert.Equal(battle.IsWon, won);
    }
}

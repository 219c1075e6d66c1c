using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Fights every squad of the game. If the server rejects a turn, the host logs an error, which fails the test.</summary>
public abstract class ManyBattlesTests(bool doubleSpeed)
{
    private const int SquadsPerTrip = 15;

    [Fact]
    public void The_server_accepts_all_turns_of_battles_against_every_enemy_squad()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        var field = new TestBattle(game);
        string[] squads = [.. game.Host.Stuff.Get<MonsterSquadDropTable>().Select(row => row.SquadKey).Distinct()];
        Assert.True(squads.Length >= 100);
        HashSet<bool> outcomes = [];

        foreach ((int number, string squad) in squads.Index())
        {
            // The squads are sorted roughly by strength, so the level of the heroes also rises from the first squad to the last.
            if (number % SquadsPerTrip == 0 || game.OnServer.Map.Current is null)
            {
                if (number % SquadsPerTrip == 0)
                {
                    // Waits until the fallen heroes are healed. Otherwise, they could recover during the login, and the comparison would
                    // report this as a difference.
                    game.Advance(TimeSpan.FromMinutes(30));
                    game.AssertSameAfterLogin();
                }

                game.LogIn(seed => MoveHeroesHome(seed).Rich().Squad(level: 3 + number * 27 / squads.Length));
                game.Get<ICombatSpeedModel>().SetSpeedUpToggle(doubleSpeed);
            }

            int logins = game.Host.Logins;
            foreach (var hero in game.OnServer.HeroGroups.SelectMany(group => group)) hero.Reset();
            field.Attack(squad);
            Assert.Equal(doubleSpeed ? 2 : 1, game.Stage.Clock.Scale);
            outcomes.Add(field.Fight());
            field.Leave();

            Assert.Equal(logins, game.Host.Logins);
            Assert.Equal(1, game.Stage.Clock.Scale);
        }

        game.AssertSameAfterLogin();
        Assert.Equal(2, outcomes.Count);
    }

    private static Seed MoveHeroesHome(Seed seed)
    {
        var car = seed.Player.Garage.Cars[0];
        car.SetReservedHeroes([]);
        car.Trunk.Clear();
        car.State = CarState.Free;
        seed.Player.Map.OnMap = false;
        return seed;
    }

    public sealed class AtNormalSpeed() : ManyBattlesTests(doubleSpeed: false);

    public sealed class AtDoubleSpeed() : ManyBattlesTests(doubleSpeed: true);
}

using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests that exactly the scenes for the player's place are loaded, regardless of how the player got there.</summary>
[TakesLong]
public sealed class SceneTests
{
    [Fact]
    public void Repeated_trips_to_the_map_and_the_tavern_leak_no_objects()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.ReadyForTrip().GiveEquipment("armor_door_coat"));

        // Waits until the game has reported the latency, which happens half a minute after the login. The timer for this report would
        // otherwise be counted.
        game.Reach<DowntownEntryState>().Stage.Step(seconds: 31);
        Dictionary<string, string[]> first = [];

        for (int trip = 1; trip <= 20; trip++)
        {
            game.StartTrip();
            AssertUnchanged("MapScene", trip);
            game.DriveHome();
            if (game.Window is ExpeditionReturnState) game.Use<IReturnPopup>().Go();
            game.EquipHero();
            AssertUnchanged("MenuScene", trip);
        }

        void AssertUnchanged(string scene, int trip)
        {
            // Waits until the counters on the screen have stopped, because the callbacks of their animations would also be counted.
            game.Settle();
            for (int frame = 0; frame < 10; frame++) game.Stage.Step(0.3);
            Assert.Equal(["CommonScene", scene], game.Scenes);

            // During the first two trips, the game still loads objects that it then keeps. Later trips must not add any.
            if (trip < 3) return;

            // Leaves out figures, which the game keeps, too. It loads each figure only when it is needed for the first time, which can
            // happen on any trip.
            string[] now = [.. ObjectCounter.Count(game.Stage).Where(line => !line.Contains(".Figure+"))];
            first.TryAdd(scene, now);
            string[] changes = [$"{scene} at first:", .. first[scene].Except(now), $"On trip {trip}:", .. now.Except(first[scene])];
            Assert.True(first[scene].SequenceEqual(now), string.Join('\n', changes));
        }
    }

    [Fact]
    public void A_player_who_quits_on_the_map_with_the_second_car_continues_there_with_the_load_of_that_car()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.WithoutStory, seed => seed.ReadyForTrip(), earlier =>
        {
            earlier.OpenExpedition();
            earlier.Get<IExpeditionViewModel>().OpenGarage();
            earlier.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();
            earlier.StartTrip();
            earlier.LogIn(seed => seed.Load("material_plate_common", 3).Player.Garage.Cars[1].Trunk.AddSoft(47));
        });

        game.Reach<StayOnMapState>();
        Assert.Equal(typeof(CheckForLootState), game.Visited.SkipWhile(state => state != typeof(MapState)).ElementAt(1));
        Assert.False(game.HasVisited<DowntownState>());
        Assert.Equal(["CommonScene", "MapScene"], game.SceneLoads);

        game.DriveHome();
        IReturnPopup loot = game.Reach<ExpeditionReturnState>().Use<IReturnPopup>();
        Assert.Equal(47, loot.Soft.Value);
        Assert.Equal("material_plate_common_name", Assert.Single(loot.Items.Value).NameKey);
    }

    [Fact]
    public void A_player_who_quits_during_a_battle_continues_there()
    {
        using Playthrough game = Playthrough.Resume(
            GameFiles.WithoutStory, seed => seed.Veteran().Squad(10), earlier => new TestBattle(earlier).Attack("squad_litter"));

        game.Reach<BattleState>();

        Assert.False(game.HasVisited<DowntownState>() || game.HasVisited<MapState>());
        Assert.Equal(["CommonScene", "BattleScene"], game.SceneLoads);
    }
}

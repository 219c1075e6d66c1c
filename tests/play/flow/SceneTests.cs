using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Whatever way the player takes, the scene of his place stands, once and alone.</summary>
[TakesLong]
public sealed class SceneTests
{
    [Fact]
    public void Twenty_trips_to_the_map_and_the_tavern_leave_no_object_and_no_binding_behind()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.Quiet, seed => seed.Traveller().GiveEquipment("armor_door_coat"));

        // Half a minute after the login the latency is reported, by a timer that would be counted until then.
        game.Reach<DowntownEntryState>().Stage.Step(seconds: 31);
        Dictionary<string, string[]> first = [];

        for (int trip = 1; trip <= 20; trip++)
        {
            game.DriveOut();
            AssertStandsAsAtFirst("MapScene", trip);
            game.DriveHome();
            if (game.Window is ExpeditionReturnState) game.Use<IReturnPopup>().Go();
            game.DressHero();
            AssertStandsAsAtFirst("MenuScene", trip);
        }

        void AssertStandsAsAtFirst(string scene, int trip)
        {
            // Counters that are still rolling hold receivers of their own.
            game.Settle();
            for (int frame = 0; frame < 10; frame++) game.Stage.Step(0.3);
            Assert.Equal(["CommonScene", scene], game.Scenes);

            // On the first trips things are still loaded that then stay.
            if (trip < 3) return;

            // A figure stays as well, and is loaded when the first with that look arrives: on any trip.
            string[] now = [.. Census.Of(game.Stage).Where(line => !line.Contains(".Figure+"))];
            first.TryAdd(scene, now);
            string[] changes = [$"{scene} at first:", .. first[scene].Except(now), $"On trip {trip}:", .. now.Except(first[scene])];
            Assert.True(first[scene].SequenceEqual(now), string.Join('\n', changes));
        }
    }

    [Fact]
    public void Who_was_saved_on_the_map_in_his_second_car_starts_there_and_brings_the_load_of_that_car_home()
    {
        using Playthrough game = Playthrough.Resume(GameFiles.Quiet, seed => seed.Traveller(), earlier =>
        {
            earlier.OpenExpedition();
            earlier.Get<IExpeditionViewModel>().OpenGarage();
            earlier.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();
            earlier.SetOut();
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
    public void Who_was_saved_in_a_battle_starts_there()
    {
        using Playthrough game = Playthrough.Resume(
            GameFiles.Quiet, seed => seed.Veteran().Squad(10), earlier => new Battlefield(earlier).Attack("squad_litter"));

        game.Reach<BattleState>();

        Assert.False(game.HasVisited<DowntownState>() || game.HasVisited<MapState>());
        Assert.Equal(["CommonScene", "BattleScene"], game.SceneLoads);
    }
}

using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Manor;

namespace Cinderlot.Client.View.Tests.Town;

public sealed class RandomInputTests
{
    [Theory]
    [InlineData(BuildingType.Bar, 1)]
    [InlineData(BuildingType.Bar, 2)]
    [InlineData(BuildingType.Bar, 3)]
    [InlineData(BuildingType.Bar, 4)]
    [InlineData(BuildingType.Hospital, 5)]
    [InlineData(BuildingType.Manor, 6)]
    public void On_a_slow_connection_the_server_accepts_all_actions_caused_by_random_input_in_a_building(BuildingType building, int seed)
    {
        var random = new System.Random(seed);
        var host = new TestHost { WithScreens = true };
        using TestClient game = host.AddClient().LogIn(record =>
        {
            record.Veteran().NamedHeroes().GiveEquipment("weapon_quiet_crossbow", RarityEnum.Epic).GiveEquipment("armor_door_coat")
                .Give("talisman_lighter", 2).Give("contract_rare", 5).Give("questitem_manual", 9);
            record.Player.Tavern.Level = 5;
            record.Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(2);
            if (building != BuildingType.Hospital) return;

            foreach (int minutes in (int[])[1, 30, 90, 600]) record.Injure(TimeSpan.FromMinutes(minutes), host.Clock);
        });

        for (int tap = 0; tap < 250; tap++)
        {
            if (tap is 60 or 160) game.CutAndReconnect();
            if (game.Place is not (BarState or HospitalState or ManorState)) Return(game, building);

            // Holds back the server's responses for at least 0.3 s, as on a slow connection.
            game.Connection.Responses.Hold();
            game.ActRandomly(random, maxPause: 10);
            game.Stage.RunFor(0.3);
            if (random.Next(3) > 0) game.Connection.Responses.Release();
        }

        game.Connection.Responses.Release();
        game.RunUntil(() => game.Get<Projector>().Film.Value is null);
        game.Settle();
        Assert.Equal(3, game.Connection.ConnectionAttempts);
        game.AssertSameAfterLogin();
    }

    private static void Return(TestClient game, BuildingType building)
    {
        game.Connection.Responses.Release();
        game.Settle();
        for (int keys = 0; game.Window is not DowntownEntryState; keys++)
        {
            Assert.InRange(keys, 0, 20);
            game.Stage.Press(Key.Escape);
            game.Stage.RunFor(0.3);
            game.Settle();
        }

        game.EnterBuilding(building);
    }
}

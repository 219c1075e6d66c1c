/*
 * Prepares a host with a stopped clock, logs in a seeded player and walks the client from the town
 * into the outpost, so that a test begins with AvanpostState open. Start adds each mission
 * together with its own car and hero, all relative to the host's current time. The caller owns the
 * returned client and disposes of it.
 */
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Outpost;

/// <summary>Opens the outpost for a player with four missions. One has ended, and the others end at different times.</summary>
internal static class NoticeBoard
{
    public static TestClient Visit(string language = "English", Action<Seed>? more = null, params Installer[] installers)
    {
        var host = new TestHost { WithScreens = true };
        host.Clock.Stop(); // otherwise the second mission could end before the test looks at it
        TestClient game = host.AddClient(installers).LogIn(seed =>
        {
            seed.Veteran().Squad(level: 12).FillTavern(9);
            DateTime now = host.Clock.GetUtcNow().UtcDateTime;
            seed.Start("mission_odd_1", "faction_horde", now.AddMinutes(-1)).Start("mission_odd_2", "faction_neutral", now.AddMinutes(2.9))
                .Start("mission_odd_3", "faction_newage", now.AddMinutes(24))
                .Start("mission_odd_4", "faction_foundation", now.AddMinutes(112));
            // Runs after the default data is in place, so a test can adjust or replace it.
            more?.Invoke(seed);
        });
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Click(game.ScrollTo(BuildingType.Avanpost).GetInChildren<BuildingSigns>()!.NameText);
        game.RunUntil<AvanpostState>();
        game.Stage.RunFor(0.2);
        return game;
    }

    /// <summary>Sends an additional car on a mission.</summary>
    private static Seed Start(this Seed seed, string key, string faction, DateTime end)
    {
        Player player = seed.Player;
        var car = new Car(key, maxWeight: 40, player.IdGenerator) { State = CarState.OnMission, ReturningTime = end.Ticks };
        car.SetReservedHeroes([HeroFactory.Create("hero_medic_m", RarityEnum.Epic, player.IdGenerator, seed.Stuff, player.Random)]);
        player.Garage.AddCar(car);
        // The mission refers to its car by position, so the car must be added first: as the fifth
        // car it has index 4. Car and mission share the same end.
        player.Avanpost.ActiveMissions.Add(new ActiveMission(key, faction, end.Ticks, player.Garage.Cars.Count - 1, [], 10, 10, []));
        return seed;
    }
}

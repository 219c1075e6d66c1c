using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Client.View.Tests.Downtown;

namespace Cinderlot.Client.View.Tests.Expedition;

/// <summary>The expedition's screen of a player whose heroes and cars are in every state.</summary>
internal static class Yard
{
    public static TestClient Enter(string language = "English", Action<Seed>? more = null, params Installer[] installers)
    {
        var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient(installers).LogIn(seed =>
        {
            seed.Veteran().Squad(level: 12).FillTavern(5).Set(ResourceEnum.Fuel, 148).Injure(TimeSpan.FromMinutes(68), host.Clock);
            DateTime now = host.Clock.GetUtcNow().UtcDateTime;
            seed.Send("Loud Kettle", CarState.WaitForUnload).Send("Second Thursday", CarState.Pushing, now.AddMinutes(102));
            seed.Send("Aunt Goat", CarState.OnMission, now.AddMinutes(24));
            more?.Invoke(seed);
        });
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Click(game.ScrollTo(BuildingType.Expedition).GetInChildren<BuildingSigns>()!.NameText);
        game.RunUntil<ExpeditionEntryState>();
        game.Stage.RunFor(0.2);
        return game;
    }

    /// <summary>Adds a car that is out, or was, with a medic on board.</summary>
    private static Seed Send(this Seed seed, string name, CarState state, DateTime returns = default)
    {
        Player player = seed.Player;
        Hero medic = HeroFactory.Create("hero_medic_m", RarityEnum.Epic, player.IdGenerator, seed.Stuff, player.Random);
        player.Garage.AddCar(new Car(
            name, maxWeight: 40, player.IdGenerator, [medic], [], soft: 860, exp: 1240, returns.Ticks, state, rewardDoubled: false));
        if (state == CarState.OnMission)
        {
            player.Avanpost.ActiveMissions.Add(new ActiveMission(
                "job_1", "faction_horde", returns.Ticks, player.Garage.Cars.Count - 1, [], fameReward: 10, factionReward: 10, []));
        }

        return seed;
    }
}

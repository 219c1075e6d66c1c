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
            seed.Player.Garage.Cars[0].Name = "Honest Bertha";
            seed.Send("Second Thursday", index: 1, CarState.Pushing, now.AddMinutes(102))
                .Send("Loud Kettle", index: 2, CarState.WaitForUnload)
                .Send("Aunt Goat", index: 3, CarState.OnMission, now.AddMinutes(24));
            more?.Invoke(seed);
        });
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Click(game.ScrollTo(BuildingType.Expedition).GetInChildren<BuildingSigns>()!.NameText);
        game.RunUntil<ExpeditionEntryState>();
        game.Stage.RunFor(0.2);
        return game;
    }

    /// <summary>Lets a car be out, or back with its load, with a medic on board. Money that it brings is in the trunk.</summary>
    private static Seed Send(this Seed seed, string name, int index, CarState state, DateTime returns = default)
    {
        Player player = seed.Player;
        if (player.Garage.Cars.Count == index) player.Garage.AddCar(new Car(name, maxWeight: 40, player.IdGenerator));
        Car car = player.Garage.Cars[index];
        (car.Name, car.State, car.ReturningTime) = (name, state, returns.Ticks);
        car.SetReservedHeroes([HeroFactory.Create("hero_medic_m", RarityEnum.Epic, player.IdGenerator, seed.Stuff, player.Random)]);
        car.Trunk.AddSoft(860);
        car.Trunk.AddExp(1240);
        if (state == CarState.OnMission)
            player.Avanpost.ActiveMissions.Add(new ActiveMission("mission_odd_1", "faction_horde", returns.Ticks, index, [], 10, 10, []));
        return seed;
    }

    /// <summary>Puts things into the car that has come back.</summary>
    public static Seed Load(this Seed seed, string key, int amount)
    {
        Player player = seed.Player;
        player.Garage.Cars[2].Trunk.Put(new ItemFactory(seed.Stuff).Create(key, amount, player.IdGenerator, blacksmithLevel: 1, player.Random));
        return seed;
    }
}

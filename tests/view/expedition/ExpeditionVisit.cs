using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Expedition;

/// <summary>Opens the expedition screen for a player whose heroes and cars are in different states.</summary>
internal static class ExpeditionVisit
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

    /// <summary>Adds items to the trunk of the car that has returned.</summary>
    public static Seed Load(this Seed seed, string key, int amount)
    {
        Player player = seed.Player;
        player.Garage.Cars[2].Trunk.Put(
            new ItemFactory(seed.Stuff).Create(key, amount, player.IdGenerator, blacksmithLevel: 1, player.Random));
        return seed;
    }
}

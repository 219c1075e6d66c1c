using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Cinderlot.Client.View.Tests.Arena;

/// <summary>Takes a player into the arena.</summary>
internal static class ArenaVisit
{
    /// <param name="elo">A rating places the player in a league; without one the crowd does not know him yet.</param>
    public static TestClient Enter(string language = "English", int? elo = null, Action<Seed>? more = null, params Installer[] installers)
    {
        TestClient game = TestClient.Watch(
            seed =>
            {
                seed.Veteran().Named().Squad(level: 25);
                if (elo is { } rating)
                {
                    var arena = seed.Player.Arena;
                    (arena.Calibration.Done, arena.Elo) = (true, rating);
                    arena.UpdateCommonLeague();
                }

                more?.Invoke(seed);
            },
            null,
            installers);
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        game.Settle();
        game.Stage.RunFor(0.5);
        return game;
    }

    /// <summary>Fills the free places of the squad by taps.</summary>
    public static void ChooseSquad(this TestClient game)
    {
        for (int place = 0; place < 4; place++)
        {
            HeroPanelView panel = game.Stage.Views<HeroPanelView>().Where(each => each.IsShown()).ElementAt(place);
            game.Stage.Click(panel.GetInChildren<Button>()!);
            game.Stage.RunFor(0.3);
            game.Stage.Click(game.Stage.Views<ExpeditionHeroItemView>().Where(row => row.IsShown()).ElementAt(place));
            game.Stage.RunFor(0.3);
        }
    }
}

using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// The memory that game and backend take together on a journey to each land, there and back in town. It needs a screen, for the game's full
/// size one that is 2134 high.
/// </summary>
internal static class TripTrial
{
    /// <summary>Seconds in each place, by when the game has tidied up after the last one.</summary>
    private const double Stay = 8;

    public static void Run()
    {
        GameStage.Prepare();
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        using var window = new GameWindow(game.Stage, "Cinderlot", 9 / 16f);
        string[] places = [.. game.Get<ILocationsModel>().Locations.Select(location => location.Key)];
        Console.WriteLine($"in town: {Look()} MB");
        foreach (string place in places.OrderByDescending(key => key.Contains("lake")))
        {
            // On his way out a player sees more of the town than its streets.
            var machine = (StateMachine)game.Get<IMainStateMachine>();
            machine.Jump(typeof(ExpeditionState));
            window.Run(game.Stage.Clock.Real + 1);
            machine.Jump(typeof(DowntownState));

            new Battlefield(game).Depart(place);
            long there = Look();

            IMapViewModel map = game.Get<IMapViewModel>();
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            game.RunUntil(() => game.Window is RecallDialogueState || game.Place is DowntownState);
            if (game.Window is RecallDialogueState) game.Get<IMessage>().Accept();
            game.RunUntil<DowntownState>();
            game.Settle();
            Console.WriteLine($"{place}: {there} MB there, {Look()} MB back in town");
        }

        long Look()
        {
            window.Run(game.Stage.Clock.Real + Stay);
            return Environment.WorkingSet >> 20;
        }
    }
}

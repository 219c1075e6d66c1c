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
/// Measures the memory usage of the game and its backend after travelling to each location and after returning to town. This needs a screen
/// that is at least 2134 pixels high, so that the game has its full size.
/// </summary>
internal static class TripBenchmark
{
    /// <summary>
    /// How many seconds the benchmark waits in each place before it measures. By then, the game has released the images of the previous
    /// place.
    /// </summary>
    private const double Stay = 8;

    public static void Run()
    {
        GameStage.Prepare();
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        using var window = new GameWindow(game.Stage, "Cinderlot", 9 / 16f);
        string[] places = [.. game.Get<ILocationsModel>().Locations.Select(location => location.Key)];
        Console.WriteLine($"in town: {MeasureMemory()} MB");
        foreach (string place in places.OrderByDescending(key => key.Contains("lake")))
        {
            // Opens the expedition window first, as players usually do before they travel.
            var machine = (StateMachine)game.Get<IMainStateMachine>();
            machine.Jump(typeof(ExpeditionState));
            window.Run(game.Stage.Clock.Real + 1);
            machine.Jump(typeof(DowntownState));

            new TestBattle(game).Depart(place);
            long there = MeasureMemory();

            IMapViewModel map = game.Get<IMapViewModel>();
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            map.HandleSingleTouch(map.CurrentLocation.DrawParams.RecallChipPosition);
            game.RunUntil(() => game.Window is RecallDialogueState || game.Place is DowntownState);
            if (game.Window is RecallDialogueState) game.Get<IMessage>().Accept();
            game.RunUntil<DowntownState>();
            game.Settle();
            Console.WriteLine($"{place}: {there} MB there, {MeasureMemory()} MB back in town");
        }

        long MeasureMemory()
        {
            window.Run(game.Stage.Clock.Real + Stay);
            return Environment.WorkingSet >> 20;
        }
    }
}

using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Tests.Play;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the processor usage while the player does nothing: in town, in the tavern, on the map, and with the window minimized.
/// </summary>
internal static class RestBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(level: 10));
        using var meter = new WindowMeter(game.Stage.FirstScene.GetAll<MainBehaviour>().Single().Owner);
        meter.Passed += game.Host.Clock.Advance;

        game.RunFrames(1000); // lets .NET optimize the code before the measurement
        Rest("town");
        game.Get<IMainStateMachine>().Event(DowntownState.OpenBar);
        Rest("hall of heroes");
        game.Get<INestedStateMachine>().Event(ClosableState.CloseButton);
        game.RunUntil<DowntownState>();
        new TestBattle(game).Depart();
        Rest("map");

        void Rest(string place)
        {
            meter.Measure($"{place} at rest");
            game.Stage.SetPaused(true);
            meter.Measure($"{place}, window hidden");
            game.Stage.SetPaused(false);
        }
    }
}

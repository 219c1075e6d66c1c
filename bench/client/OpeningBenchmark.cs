using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Tests.Play;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures how long it takes to open each building of the town except for the outpost, and to return to the town.</summary>
internal static class OpeningBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        var places = (StateMachine)game.Get<IMainStateMachine>();
        Go(typeof(DowntownState));
        foreach (DefaultState place in game.Get<IReadOnlyList<DefaultState>>().Where(each => each is IMainMenuState and not DowntownState))
        {
            Timing.Measure($"{place.GetType().Name}, opened and left (limit: 300 ms, then 100 ms)", runs: 11, () =>
            {
                Go(place.GetType());
                Go(typeof(DowntownState));
            });
            game.Settle();
        }

        void Go(Type place)
        {
            places.Jump(place);
            game.RunFrames(2);
            game.Stage.Display.Render();
        }
    }
}

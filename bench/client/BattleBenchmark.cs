/*
 * Plays the same automatic battle repeatedly with one squad and times each turn as the interval
 * between two OnStartApplyEffect events. The handler in Run stores the elapsed time and restarts
 * the shared watch, while the loop steps the stage until the fight state ends. The first sixty
 * battles only warm up the code.
 */
using System.Diagnostics;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Tests.Play;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the main thread's time for a battle turn without animations: models, view-models, the report to the server and the frames.
/// </summary>
internal static class BattleBenchmark
{
    private const int WarmUpBattles = 60;
    private const int Battles = 60;

    public static void Run()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Squad(level: 3));
        var field = new TestBattle(game);
        var watch = new Stopwatch();
        List<double> turns = [];
        field.Model.OnStartApplyEffect += () =>
        {
            turns.Add(watch.Elapsed.TotalMilliseconds);
            watch.Restart();
        };

        for (int battle = 0; battle < WarmUpBattles + Battles; battle++)
        {
            // Drops the samples of the warm-up battles, so the median and mean cover only the
            // later ones.
            if (battle == WarmUpBattles) turns.Clear();
            foreach (var hero in game.OnServer.HeroGroups.SelectMany(group => group)) hero.Reset();
            field.Attack("squad_ridgebacks_all").Auto();

            watch.Start();
            while (game.Window is IFightState)
            {
                // Reports the queue update as finished directly instead of stepping the stage
                // through it.
                if (game.Window is UpdateQueueViewState) field.Model.QueueUpdateIsOver();
                else game.Stage.Step(0.3);
            }

            // Keeps the wait for the outcome and the way out of the battle untimed.
            watch.Stop();
            game.RunUntil(() => field.IsDecided);
            field.Leave();
        }

        double median = turns.Order().ElementAt(turns.Count / 2);
        Console.WriteLine($"A battle turn, 4 against 4: median {median:F3} ms, mean {turns.Average():F3} ms over {turns.Count} turns");
    }
}

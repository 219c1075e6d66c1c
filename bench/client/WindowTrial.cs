/*
 * Shows the town in a real window and prints frame rate, slow frames and processor usage for four
 * situations. A FrameWatch on the town records each frame's length and passes it on through its
 * event, which drives the host's clock and, for one measurement, the scrolling. Measure reads and
 * clears that same list, so the measurements must run one after the other. The smoke is destroyed
 * only before the last one, since the others need it.
 */
using System.Diagnostics;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Engine;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>The town in a real window: its frames and what they cost. It needs a screen, 2134 high for the full size.</summary>
internal static class WindowTrial
{
    private const double Seconds = 10;

    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        Stage stage = game.Stage;
        using var window = new GameWindow(stage, "Cinderlot", aspect: 9 / 16f);
        SceneObject town = stage.Views<DowntownView>().Single().Owner;
        ScrollView scroll = town.GetInChildren<ScrollView>()!;
        SceneObject wind = town.GetAllInChildren<Image>(includeInactive: true).Single(image => image.Owner.Name == "wind").Owner;
        FrameWatch frames = town.Add<FrameWatch>();
        frames.Passed += game.Host.Clock.Advance;

        Measure("smoke");
        wind.SetActive(true);
        Measure("smoke and wind");
        frames.Passed += Scroll;
        Measure("scrolling in the wind");
        frames.Passed -= Scroll;
        wind.SetActive(false);
        town.GetAllInChildren<ParticleSystem>().ForEach(smoke => smoke.Owner.Destroy());
        Measure("nothing moves");

        void Scroll(TimeSpan _) => scroll.HorizontalNormalizedPosition = (1 - MathF.Cos(Time.Now)) / 2;

        void Measure(string name)
        {
            // The first 5 seconds let the changed scene settle; their frames are cleared below and
            // do not count.
            window.Run(stage.Clock.Real + Seconds / 2);
            frames.Lengths.Clear();
            TimeSpan before = Environment.CpuUsage.TotalTime;
            window.Run(stage.Clock.Real + Seconds);

            // Processor time of the whole process per second of the run: 5 s of work in 10 s give
            // 50 %, and several busy threads can exceed 100 %.
            double cores = (Environment.CpuUsage.TotalTime - before).TotalSeconds / Seconds;
            double[] lengths = [.. frames.Lengths.Select(length => length.TotalMilliseconds).Order()];
            // The lengths are sorted upwards, so of 600 frames the one at index 594 is printed,
            // with only 5 after it.
            Console.WriteLine($"window {stage.Display.Frame.Height} high, {name}: {1000 / lengths.Average():F1} frames a second, "
                + $"99 % within {lengths[lengths.Length * 99 / 100]:F1} ms, {cores:P0} of a core");
        }
    }

    /// <summary>Takes the real length of every frame.</summary>
    private sealed class FrameWatch : Behaviour
    {
        private readonly Stopwatch watch = new();

        public event Action<TimeSpan>? Passed;

        public List<TimeSpan> Lengths { get; } = [];

        protected override void OnFrame()
        {
            Lengths.Add(watch.Elapsed);
            // Restarts before the event is raised, so the time its handlers take counts towards
            // the next frame.
            watch.Restart();
            Passed?.Invoke(Lengths[^1]);
        }
    }
}

using System.Diagnostics;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Watches a stage in a real window: its frames and what they cost. It needs a screen, for the game's full size one that is 2134 high.
/// </summary>
internal sealed class WindowMeter : IDisposable
{
    private const double Seconds = 10;

    private readonly Stage stage;
    private readonly GameWindow window;
    private readonly FrameWatch frames;

    /// <param name="scene">What is on the screen for all the time.</param>
    /// <param name="aspect">Null for a tool, which fills the screen.</param>
    public WindowMeter(SceneObject scene, float? aspect = 9 / 16f)
    {
        stage = scene.Stage;
        window = new GameWindow(stage, "Cinderlot", aspect);
        frames = scene.Add<FrameWatch>();
    }

    /// <summary>Comes with the real length of every frame.</summary>
    public event Action<TimeSpan> Passed
    {
        add => frames.Passed += value;
        remove => frames.Passed -= value;
    }

    public void Measure(string name)
    {
        window.ShowFrame(); // takes in the time that has passed without a window
        window.Run(stage.Clock.Real + Seconds / 2);
        frames.Lengths.Clear();
        TimeSpan before = Environment.CpuUsage.TotalTime;
        window.Run(stage.Clock.Real + Seconds);

        double cores = (Environment.CpuUsage.TotalTime - before).TotalSeconds / Seconds;
        double[] lengths = [.. frames.Lengths.Select(length => length.TotalMilliseconds).Order()];
        Console.WriteLine($"window {stage.Display.Frame.Height} high, {name}: {1000 / lengths.Average():F1} frames a second, "
            + $"95 % within {lengths[lengths.Length * 95 / 100]:F1} ms, 99 % within {lengths[lengths.Length * 99 / 100]:F1} ms, "
            + $"{cores:P0} of a core");
    }

    public void Dispose() => window.Dispose();

    private sealed class FrameWatch : Behaviour
    {
        private readonly Stopwatch watch = new();

        public event Action<TimeSpan>? Passed;

        public List<TimeSpan> Lengths { get; } = [];

        // What is posted runs first in the next frame. Here the views before this one would count: a frame that begins in time and has
        // much to think would look long, and the next one short.
        protected override void OnFrame() => Stage.MainThread.Post(_ => BeginFrame(), null);

        private void BeginFrame()
        {
            Lengths.Add(watch.Elapsed);
            watch.Restart();
            Passed?.Invoke(Lengths[^1]);
        }
    }
}

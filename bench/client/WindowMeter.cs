using System.Diagnostics;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the frame times and the processor usage of a stage in a real window. This needs a screen that is at least 2134 pixels high, so
/// that the game has its full size.
/// </summary>
internal sealed class WindowMeter : IDisposable
{
    private const double Seconds = 10;

    private readonly Stage stage;
    private readonly GameWindow window;
    private readonly FrameWatch frames;

    /// <param name="scene">An object that stays active during all measurements.</param>
    /// <param name="aspect">
    /// The aspect ratio of the game in the window. With null, the content fills the whole window, as in the quest editor.
    /// </param>
    public WindowMeter(SceneObject scene, float? aspect = 9 / 16f)
    {
        stage = scene.Stage;
        window = new GameWindow(stage, "Cinderlot", aspect);
        frames = scene.Add<FrameWatch>();
    }

    /// <summary>Raised in each frame, with the time since the previous frame.</summary>
    public event Action<TimeSpan> Passed
    {
        add => frames.Passed += value;
        remove => frames.Passed -= value;
    }

    public void Measure(string name)
    {
        window.ShowFrame(); // restarts the frame clock, which would otherwise count the time before the window opened as one long frame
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

        // The frame time is measured in a posted action, which runs at the beginning of the next frame. OnFrame runs after other views,
        // whose varying duration would distort the measurement.
        protected override void OnFrame() => Stage.MainThread.Post(_ => BeginFrame(), null);

        private void BeginFrame()
        {
            Lengths.Add(watch.Elapsed);
            watch.Restart();
            Passed?.Invoke(Lengths[^1]);
        }
    }
}

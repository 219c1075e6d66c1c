using System.Diagnostics;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Engine;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Counts the frames of the scrolling town in a real window. It needs a screen, 2134 high for the full size.</summary>
internal static class WindowTrial
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        using var window = new GameWindow(game.Stage, "Cinderlot", aspect: 9 / 16f);
        Scroller scroller = game.Stage.Views<DowntownView>().Single().GetInChildren<ScrollView>()!.Owner.Add<Scroller>();

        window.Run();

        double[] lengths = [.. scroller.FrameLengths.Select(length => length.TotalMilliseconds).Order()];
        Console.WriteLine($"window of {game.Stage.Display.Frame.Width} x {game.Stage.Display.Frame.Height}, scrolling: "
            + $"{1000 / lengths.Average():F1} frames a second, 99 % of them within {lengths[lengths.Length * 99 / 100]:F1} ms");
    }

    /// <summary>Scrolls to and fro, and counts from the second way on.</summary>
    private sealed class Scroller : Behaviour
    {
        private const int FramesOfAWay = 120;
        private const int Ways = 6;

        private readonly Stopwatch watch = new();
        private int frame;

        public List<TimeSpan> FrameLengths { get; } = [];

        protected override void OnFrame()
        {
            if (frame++ > FramesOfAWay) FrameLengths.Add(watch.Elapsed);
            watch.Restart();
            Get<ScrollView>()!.HorizontalNormalizedPosition = (1 - MathF.Cos(MathF.PI * frame / FramesOfAWay)) / 2;
            if (frame == Ways * FramesOfAWay) Stage.Quit();
        }
    }
}

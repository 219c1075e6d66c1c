/*
 * Plays the town in a real window and measures four situations in turn through one WindowMeter.
 * The order matters, because each step changes the same town: wind and scrolling are switched on
 * and off again, and the smoke, which is destroyed for good, goes last.
 */
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the frame times and the processor usage in the town: with smoke, with wind, while scrolling, and without animations.
/// </summary>
internal static class WindowBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        SceneObject town = game.Stage.Views<DowntownView>().Single().Owner;
        using var meter = new WindowMeter(town);
        ScrollView scroll = town.GetInChildren<ScrollView>()!;
        // The wind is still inactive here, so the search must include inactive objects; Single
        // throws unless exactly one image has that name.
        SceneObject wind = town.GetAllInChildren<Image>(includeInactive: true).Single(image => image.Owner.Name == "wind").Owner;
        meter.Passed += game.Host.Clock.Advance;

        meter.Measure("smoke");
        wind.SetActive(true);
        meter.Measure("smoke and wind");
        meter.Passed += Scroll;
        meter.Measure("scrolling in the wind");
        meter.Passed -= Scroll;
        wind.SetActive(false);
        town.GetAllInChildren<ParticleSystem>().ForEach(smoke => smoke.Owner.Destroy());
        meter.Measure("nothing moves");

        // Moves smoothly between 0 and 1: the position is 0 at time 0, 0.5 at π/2 and 1 at π.
        void Scroll(TimeSpan _) => scroll.HorizontalNormalizedPosition = (1 - (float)Math.Cos(Time.Now)) / 2;
    }
}

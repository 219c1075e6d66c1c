using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Engine.Platform;

namespace Cinderlot.Client.View.Tests.Animation;

public sealed class IdleTests
{
    /// <summary>After this time, the animations that start when the town or the map opens have ended.</summary>
    private const double SecondsToSettle = 5;

    /// <summary>The duration of each check in seconds. It is longer than the pauses between rare animations.</summary>
    private const double Seconds = 25;

    [Fact]
    public void The_frame_rate_in_the_town_and_on_the_map_is_low_while_the_player_does_nothing()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Named().Squad(10));
        game.Stage.Display.Resize(405, 720);
        List<string> awake = [.. FindAwake(game, "town")];
        game.DriveTo(MapVisit.Plains);
        awake.AddRange(FindAwake(game, "map"));

        Assert.Empty(awake);
    }

    private static IEnumerable<string> FindAwake(TestClient game, string place)
    {
        Scene scene = game.Stage.Views<WeatherController>().Single().Owner.Scene;
        SceneObject wind = scene.Roots.SelectMany(root => root.Subtree()).Single(each => each.Name == "wind");

        // The game must become idle with and without wind. Wind changes the picture all the time. Therefore, an animation that the player
        // cannot see, for example in a closed window, would keep the frame rate high only with wind.
        foreach (bool blows in (bool[])[false, true])
        {
            wind.SetActive(blows);
            if (FindChange(game) is { } moment) yield return $"{place}, {(blows ? "wind" : "calm")}: after {moment:F1} s";
        }
    }

    /// <summary>
    /// Runs the game as its window does. Returns the first time in seconds at which the game is not idle although it should be, or null if
    /// it stays idle.
    /// </summary>
    private static double? FindChange(TestClient game)
    {
        Stage stage = game.Stage;
        var rest = new IdleMonitor(stage);
        rest.ReportActivity();
        double start = stage.Clock.Real;
        while (stage.Clock.Real - start is < Seconds and var now)
        {
            if (now > SecondsToSettle && !rest.IsIdle) return now;

            TimeSpan frame = rest.FrameLength;
            game.Host.Clock.Advance(frame);
            stage.Step(frame.TotalSeconds);
            rest.OnFrameShown(hasChanged: !stage.Display.Render(isWindowActive: !rest.IsIdle).IsEmpty);
        }

        return null;
    }
}

using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Engine.Platform;

namespace Cinderlot.Client.View.Tests.Animation;

public sealed class RestTests
{
    /// <summary>By then the town has greeted its player.</summary>
    private const double SecondsToSettle = 5;

    /// <summary>Longer than the pauses of what plays now and then.</summary>
    private const double Seconds = 25;

    [Fact]
    public void Town_and_map_rest_while_nobody_touches_them_and_no_wind_wakes_them()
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

        // Wind always gives something to paint. So all that moves smoothly wakes the window then, even behind a closed one.
        foreach (bool blows in (bool[])[false, true])
        {
            wind.SetActive(blows);
            if (FindDisturbance(game) is { } moment) yield return $"{place}, {(blows ? "wind" : "calm")}: after {moment:F1} s";
        }
    }

    /// <summary>Shows the game as its window does, and returns when something disturbed its rest.</summary>
    private static double? FindDisturbance(TestClient game)
    {
        Stage stage = game.Stage;
        var rest = new Rest(stage);
        rest.Disturb();
        double start = stage.Clock.Real;
        while (stage.Clock.Real - start is < Seconds and var now)
        {
            if (now > SecondsToSettle && !rest.HasBegun) return now;

            TimeSpan frame = rest.FrameLength;
            game.Host.Clock.Advance(frame);
            stage.Step(frame.TotalSeconds);
            rest.Follow(hasChanged: !stage.Display.Render(inHaste: !rest.HasBegun).IsEmpty);
        }

        return null;
    }
}

using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Cinderlot.Autoplay;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class FirstTripTests
{
    private const int MaxSteps = 200;

    /// <summary>
    /// The game tables with a story that unlocks the third map tutorial. FtueSpecificTutorials.csv is changed so that the game shows the
    /// longer variants of the tutorials.
    /// </summary>
    private static readonly IStuff World = TestWorld.WithStory(
        QuestScript.Project("1484: on town @60; on Soft>=2000000000 @70"),
        ("FtueSpecificTutorials.csv", table => table.Replace("test_tutor_slow_early_offer", "default")));

    [Theory]
    [InlineData(null)]
    [InlineData("tutorial_map_s4")]
    [InlineData("tutorial_map_third_s2")] // the tutorial "Hold the map and drag it"
    public void A_player_who_started_in_town_can_finish_all_tutorials_about_the_map(string? restartAt)
    {
        TutorialEnum[] tutorials = [TutorialEnum.tutorial_map, TutorialEnum.tutorial_map_second, TutorialEnum.tutorial_map_third];
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10).RestartTutorials(tutorials), World);
        game.StartTrip();

        (PlayerReactions reactions, CarDriver driver) = StartPlayer();
        for (int steps = 0; steps < MaxSteps && !HasFinished(); steps++)
        {
            if (reactions.Tutorial is { } textKey && textKey == restartAt)
            {
                restartAt = null;
                game.LogIn();
                (reactions, driver) = StartPlayer();
            }
            else if (!reactions.React())
            {
                // No reaction is needed, so the player drives one cell. The next tutorial begins when the car stops.
                int[,] map = game.Map.CurrentLocation.DrawParams.PatencyMap;
                Int2 car = game.CarCell;
                driver.DriveTo(PathFinding.GetNeighbors(car, map).First(cell => PathFinding.TryFindPath(map, car, cell, out _)));
            }
        }

        Assert.True(HasFinished());

        bool HasFinished() => game.Get<ITutorialModel>().IsTutorialEnded(TutorialGroupEnum.map);

        (PlayerReactions Reactions, CarDriver Driver) StartPlayer()
        {
            game.Stage.RunFor(1);
            var ui = new UiDriver(game.Stage, seconds =>
            {
                game.Stage.RunFor(seconds);
                game.Settle();
            });
            return (new(ui), new(ui));
        }
    }
}

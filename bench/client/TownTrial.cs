/*
 * Measures town frames while one effect after another is switched on or removed, so that the
 * differences between the printed lines show what each effect costs. Run sets up the scene for
 * each case, and Measure prints both the frame times and the processor usage. The order matters,
 * because the smoke is destroyed for good before the last two cases.
 */
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Downtown;
using Cinderlot.Engine;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Bench;

/// <summary>What a frame of the town costs at 1080 x 1920, without the hand-over to a window.</summary>
internal static class TownTrial
{
    private const int Frames = 300;

    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        Stage stage = game.Stage;
        SceneObject town = stage.Views<DowntownView>().Single().Owner;
        ScrollView scroll = town.GetInChildren<ScrollView>()!;
        // Includes inactive images, so that the wind is found even while it is switched off.
        SceneObject wind = town.GetAllInChildren<Image>(includeInactive: true).Single(image => image.Owner.Name == "wind").Owner;

        foreach (BuildingView building in stage.Views<BuildingView>()) MeasureRim(building);
        Measure("smoke", stage);
        Measure("scrolling", stage, frame => scroll.HorizontalNormalizedPosition = (float)frame / Frames);
        wind.SetActive(true);
        // Scrolls back from 1, close to where the previous case stopped at 299/300.
        Measure("scrolling in the wind", stage, frame => scroll.HorizontalNormalizedPosition = 1 - (float)frame / Frames);
        Measure("smoke and wind", stage);
        wind.SetActive(false);
        // Cases that need smoke must come before this line.
        town.GetAllInChildren<ParticleSystem>().ForEach(smoke => smoke.Owner.Destroy());
        Measure("nothing moves", stage);

        game.Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests) { Resources = [new ResourceInfo(ResourceEnum.Parts, 7)] });
        game.Get<IAccessibilityStatesModel>().TryOpen();
        // Runs the first frames of the reward outside the measurement.
        stage.RunFrames(3);
        Measure("behind the turning rays of a reward", stage);
    }

    /// <summary>
    /// Brings the building into view untimed, then times three rounds of drawing it with and
    /// without the pointer on it.
    /// </summary>
    private static void MeasureRim(BuildingView building)
    {
        building.GetInParents<DowntownView>()!.FocusBuilding(building.Type);
        building.Stage.RunFor(0.1);
        building.Stage.Display.Render();
        Timing.Measure($"town, pointing at {building.Type}", runs: 3, () =>
        {
            building.OnPointerEnter(null);
            building.Stage.Display.Render();
            building.OnPointerExit(null);
            building.Stage.Display.Render();
        });
    }

    private static void Measure(string name, Stage stage, Action<int>? move = null)
    {
        int frame = 0;
        // Covers the processor time of all threads of the process, so work outside the main thread
        // counts too.
        TimeSpan before = Environment.CpuUsage.TotalTime;
        Timing.Measure($"town, {name}", Frames, () =>
        {
            // Without a move action, the argument isn't evaluated and the frame number stays at 0.
            move?.Invoke(frame++);
            stage.RunFrames();
            stage.Display.Render();
        });
        TimeSpan used = Environment.CpuUsage.TotalTime - before;
        // 300 frames last 5 seconds at 60 a second, so 1.5 seconds of processor time are printed
        // as 30%.
        Console.WriteLine($"  {used.TotalSeconds / (Frames / 60.0):P0} of a core at 60 frames a second");
    }
}

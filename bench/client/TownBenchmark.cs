/*
 * Times pointing at each building and then the frames of a reward window. Timing prints the first
 * run apart from the median, and that first run is the wait a player notices. The buildings come
 * first, before the reward is queued and opened over the town.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.View.Downtown;

namespace Brassfold.Cinderlot.Bench;

/// <summary>Measures how long players wait when they point at a building or get a reward for the first time, at 1080 x 1920.</summary>
internal static class TownBenchmark
{
    public static void Run()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        Stage stage = game.Stage;
        foreach (BuildingView building in stage.Views<BuildingView>()) MeasureHighlight(building);

        game.Get<IRewardModel>().AddRewardToQueue(new(RewardSourceEnum.Quests) { Resources = [new ResourceInfo(ResourceEnum.Parts, 7)] });
        game.Get<IAccessibilityStatesModel>().TryOpen();
        Timing.Measure("town, two frames of a reward", runs: 150, () =>
        {
            stage.RunFrames(2);
            stage.Display.Render();
        });
    }

    private static void MeasureHighlight(BuildingView building)
    {
        // Focuses the building and draws it before the timing starts, so the first run doesn't
        // include the cost of bringing it into view.
        building.GetInParents<DowntownView>()!.FocusBuilding(building.Type);
        building.Stage.RunFor(0.1);
        building.Stage.Display.Render();
        // Each run draws twice, once with the highlight and once without it.
        Timing.Measure($"town, pointing at {building.Type}", runs: 3, () =>
        {
            building.OnPointerEnter(null);
            building.Stage.Display.Render();
            building.OnPointerExit(null);
            building.Stage.Display.Render();
        });
    }
}

using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.View.Tutorial;
using Cinderlot.Client.View.Tests.Tavern;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>Does what a lesson asks.</summary>
internal static class Pupil
{
    /// <summary>Follows the lesson on the screen until none is left, and saves a picture of each stage.</summary>
    /// <returns>The keys of the lines that were shown: a stage whose targets are missing is not among them.</returns>
    /// <example><code>Assert.Equal(["tutorial_bar_2_s1", "tutorial_bar_2_s2"], game.Learn("lesson-tavern"));</code></example>
    public static string[] Learn(this TestClient game, string pictures, [CallerFilePath] string test = "")
    {
        var overlay = game.Get<ITutorialOverlayModel>();
        List<string> lines = [];
        game.Stage.RunFor(1);
        while (overlay.MessageKey.Value is { } line)
        {
            // Whoever has just been hired has his say before the lesson goes on.
            if (game.Stage.Views<HiredHeroView>().Any(newcomer => newcomer.IsShown())) game.MeetNewcomer();

            // What still moves, such as an enemy who has just struck, is pointed at a little later than its line appears.
            game.RunUntil(() => overlay.Areas.Count > 0 || overlay.GoesOnAnywhere.Value || overlay.MessageKey.Value != line);
            game.Stage.RunFor(0.1);

            // A tap on a line that still slides in only hurries it.
            game.RunUntil(() => game.Plate().Parent!.Shift.X == 0 || overlay.MessageKey.Value != line);

            lines.Add(line);
            game.Stage.Picture($"{pictures}-{lines.Count}", test);
            Assert.False(game.HidesWhatItMeans(), $"\"{line}\" lies on what is to be pressed");

            IReadOnlyState? window = game.Window;
            game.TapWhatIsShown();
            game.Settle();
            game.Stage.RunFor(1);
            Assert.True(overlay.MessageKey.Value != line || game.Window != window, $"\"{line}\" leads nowhere");
        }

        return [.. lines];
    }

    /// <summary>On which the line stands.</summary>
    private static RectTransform Plate(this TestClient game) =>
        game.Stage.Views<Image>().Single(image => image.Sprite?.Name.EndsWith("/lesson_plate") == true).RectTransform;

    private static bool HidesWhatItMeans(this TestClient game) => game.Stage.Views<OverlayAreaView>().Any(
        area => area.Type == AreaTypeEnum.FingerHighlighter && area.IsShown() && game.Plate().Overlaps(area.Get<RectTransform>()!));

    /// <summary>Brings the story to where every lesson is open.</summary>
    public static void ReachLaterChapters(this TestClient game)
    {
        IQuestStages stages = Substitute.For<IQuestStages>();
        stages.HasStage(default).ReturnsForAnyArgs(true);
        stages.HasStageComplete(default, default).ReturnsForAnyArgs(true);
        game.Get<ITutorialModelInternal>().UpdateQuests(stages, fromInit: true);
    }

    /// <summary>
    /// Taps the first spot that takes a tap, be it in sight or not, or else anywhere. What is to be held is held for long enough, and
    /// arrows are followed.
    /// </summary>
    public static void TapWhatIsShown(this TestClient game)
    {
        OverlayAreaView[] areas = [.. game.Stage.Views<OverlayAreaView>().Where(area => area.IsShown())];
        OverlayAreaView? spot = areas.FirstOrDefault(area => area.Type == AreaTypeEnum.Invisible)
            ?? areas.FirstOrDefault(area => area.Type == AreaTypeEnum.FingerHighlighter);
        if (areas.FirstOrDefault(area => area.Type == AreaTypeEnum.BorderArrows) is { } free)
            game.Stage.Drag(free.ScreenPoint(), free.ScreenPoint(y: 0.9f));
        else if (spot is null) game.Stage.Click(game.Stage.Views<TutorialOverlayView>().Single().ScreenPoint(x: 0.01f, y: 0.99f));
        else if (game.Get<ITutorialOverlayModel>().Areas.Any(area => area is IHoldOverlayArea)) game.Hold(spot);
        else game.Stage.Click(spot);
    }

    /// <summary>Presses it for two seconds.</summary>
    public static void Hold(this TestClient game, Component target)
    {
        game.Stage.Input.PressPointer(target.ScreenPoint());
        game.Stage.RunFor(0.3);
        game.Host.Clock.Advance(TimeSpan.FromSeconds(2.1));
        game.RunFrames(2);
        game.Settle();
        game.Stage.Input.ReleasePointer(target.ScreenPoint());
        game.RunFrames(2);
    }
}

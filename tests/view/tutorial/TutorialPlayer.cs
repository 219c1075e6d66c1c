using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.View.Tutorial;
using Cinderlot.Client.View.Tests.Tavern;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Tutorial;

/// <summary>Follows the instructions of a tutorial.</summary>
internal static class TutorialPlayer
{
    /// <summary>Follows the current tutorial until it shows no message, and saves an image of each displayed stage.</summary>
    /// <returns>The keys of the displayed messages. Stages that the tutorial skips immediately are not included.</returns>
    /// <example><code>Assert.Equal(["tutorial_avanpost_s1", "tutorial_avanpost_s2"], game.PlayTutorial("outpost"));</code></example>
    public static string[] PlayTutorial(this TestClient game, string pictures, [CallerFilePath] string test = "")
    {
        var overlay = game.Get<ITutorialOverlayModel>();
        List<string> lines = [];
        game.Stage.RunFor(1);
        while (overlay.MessageKey.Value is { } line)
        {
            // The introduction of a hired hero must be closed before the tutorial continues.
            if (game.Stage.Views<HiredHeroView>().Any(hero => hero.IsShown())) game.CloseIntroduction();

            // If the target is still moving, such as an enemy after an attack, the game highlights it only after the message has appeared.
            game.RunUntil(() => overlay.Areas.Count > 0 || overlay.ContinuesOnAnyTap.Value || overlay.MessageKey.Value != line);
            game.Stage.RunFor(0.1);

            // While the message slides in, a click only ends its animation.
            game.RunUntil(() => game.Plate().Parent!.Shift.X == 0 || overlay.MessageKey.Value != line);

            lines.Add(line);
            game.Stage.Picture($"{pictures}-{lines.Count}", test);
            Assert.False(game.MessageCoversTarget(), $"The message \"{line}\" covers its target");

            IReadOnlyState? window = game.Window;
            game.ClickTarget();
            game.Settle();
            game.Stage.RunFor(1);
            Assert.True(overlay.MessageKey.Value != line || game.Window != window, $"A click on the target of \"{line}\" has no effect");
        }

        return [.. lines];
    }

    /// <summary>The panel that contains the message.</summary>
    private static RectTransform Plate(this TestClient game) =>
        game.Stage.Views<Image>().Single(image => image.Sprite?.Name.EndsWith("/lesson_plate") == true).RectTransform;

    private static bool MessageCoversTarget(this TestClient game) => game.Stage.Views<OverlayAreaView>().Any(
        area => area.Type == AreaTypeEnum.FingerHighlighter && area.IsShown() && game.Plate().Overlaps(area.Get<RectTransform>()!));

    /// <summary>Makes all tutorials available, as if the player had already reached later chapters of the story.</summary>
    public static void ReachLaterChapters(this TestClient game)
    {
        IQuestStages stages = Substitute.For<IQuestStages>();
        stages.HasStage(default).ReturnsForAnyArgs(true);
        stages.HasStageComplete(default, default).ReturnsForAnyArgs(true);
        game.Get<ITutorialModelInternal>().UpdateQuests(stages, fromInit: true);
    }

    /// <summary>
    /// Clicks the first area that accepts clicks, even if it is invisible, or any other point if there is none. If the area requires it,
    /// holds the mouse button down. If the area shows arrows, drags the pointer.
    /// </summary>
    public static void ClickTarget(this TestClient game)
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

    /// <summary>Holds the mouse button down for two seconds.</summary>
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

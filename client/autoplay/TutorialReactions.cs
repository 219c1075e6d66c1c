using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;

namespace Cinderlot.Autoplay;

/// <summary>Follows the tutorials on the screen.</summary>
public sealed class TutorialReactions(UiDriver ui)
{
    private const double TimeToAppear = 0.7;
    private const double LongPress = 2.4;
    private const int MaxTries = 8;
    private const int TriesAtOneSpot = 2;

    private static readonly AreaTypeEnum[] SpotTypes = [AreaTypeEnum.FingerHighlighter, AreaTypeEnum.Invisible, AreaTypeEnum.Highlighter];

    private (string TextKey, object? Window) last;
    private int tries;

    public string? TextKey => ui.Get<ITutorialOverlayModel>().MessageKey.Value;

    public bool IsActive => !string.IsNullOrEmpty(TextKey);

    /// <summary>
    /// Clicks the spot that the tutorial highlights, or any point if there is none. Holds the mouse button or drags the map if the tutorial
    /// requires it.
    /// </summary>
    public void Follow()
    {
        ui.Wait(TimeToAppear);
        if (!IsActive) return;

        (string, object?) here = (TextKey!, ui.Get<INestedStateMachine>().CurrentState);
        tries = here == last ? tries + 1 : 0;
        last = here;
        if (tries == MaxTries) throw new StuckException($"The tutorial does not continue after {TextKey}");

        OverlayAreaView[] areas = ui.See<OverlayAreaView>();
        OverlayAreaView[] spots = [.. SpotTypes.Select(Find).OfType<OverlayAreaView>()];

        // After a few attempts, click another spot. A click on some spots only shows a hint, for example on a hero who is already in the
        // car.
        OverlayAreaView? spot = spots.ElementAtOrDefault(Math.Max(0, tries - TriesAtOneSpot) % Math.Max(1, spots.Length));
        if (Array.Find(areas, area => area.Type == AreaTypeEnum.BorderArrows) is { } free)
            ui.Stage.Drag(free.ScreenPoint(), free.ScreenPoint(y: 0.1f));
        else if (spot is null)
        {
            // Click only if the overlay is visible, because the text of the tutorial may be set earlier.
            if (ui.See<TutorialOverlayView>() is [var overlay]) ui.Stage.Click(overlay.ScreenPoint(x: 0.01f, y: 0.99f));
        }
        else if (ui.Get<ITutorialOverlayModel>().Areas.Any(area => area is IHoldOverlayArea)) ui.Hold(spot, LongPress);
        else ui.Press(spot);
        ui.Wait(TimeToAppear);

        OverlayAreaView? Find(AreaTypeEnum type) =>
            Array.Find(areas, area => area.Type == type && area.Get<Graphic>() is { HitTarget: true });
    }
}

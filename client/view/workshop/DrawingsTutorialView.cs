using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the workshop's lesson about the designs.</summary>
public sealed class DrawingsTutorialView : CanvasTutorialProviderView
{
    private RectTransform list = null!;

    [Inject]
    public void Initialize(WorkshopDrawingsTutorialViewModel lesson, IDrawingsViewModel drawings, IHubViewModel hub)
    {
        base.Initialize(lesson);
        Teach(lesson.Craftlist, 0.2f, Next, () => [Fader(list, Next), Highlighter(list, Next)]);
        Teach(
            lesson.End,
            0.2f,
            Next,
            () => [Fader(list), .. InSight(Get<DrawingsView>()!.Rows.Select(row => Invisible(row, Next + drawings.DisableInteractive)))]);
        Bind(lesson.Craftlist, OpenDesigns);
        Bind(lesson.End, OpenDesigns);

        // After a reconnect the player stands before the first page again.
        void OpenDesigns(bool isUp)
        {
            if (!isUp || !hub.IsInteractive.Value) return;

            hub.OpenTab(DrawingTypeEnum.Armor);
            Get<DrawingsView>()!.SkipOpenAnimation();
        }
    }
}

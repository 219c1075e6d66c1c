using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the workshop tutorial about designs.</summary>
public sealed class DrawingsTutorialView : CanvasTutorialProviderView
{
    private IReadOnlyList<WorkshopMainscreenDrawingView> Designs => Get<DrawingsView>()!.Rows;

    [Inject]
    public void Initialize(WorkshopDrawingsTutorialViewModel tutorial, IDrawingsViewModel drawings, IHubViewModel hub)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Craftlist, 0.2f, Next, () => [PointAt(AreaTypeEnum.Fader, Next), PointAt(AreaTypeEnum.Highlighter, Next)]);
        AddStage(
            tutorial.End,
            0.2f,
            Next,
            () => [PointAt(AreaTypeEnum.Fader), .. GetVisible(Designs.Select(row => Invisible(row, Next + drawings.DisableInteractive)))]);
        Bind(tutorial.Craftlist, OpenDesigns);
        Bind(tutorial.End, OpenDesigns);

        // Point only at the designs, not at the whole page, because new players have only one design.
        AreaView PointAt(AreaTypeEnum type, Action? onClick = null) => new GroupAreaView(Designs, type, onClick);

        // Opens the designs again if a reconnect has returned the workshop to its first page.
        void OpenDesigns(bool isUp)
        {
            if (!isUp || !hub.IsInteractive.Value) return;

            hub.OpenTab(DrawingTypeEnum.Armor);
            Get<DrawingsView>()!.SkipOpenAnimation();
        }
    }
}

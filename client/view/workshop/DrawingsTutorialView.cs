using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the workshop tutorial about recipes.</summary>
public sealed class DrawingsTutorialView : CanvasTutorialProviderView
{
    private WorkshopDrawingsTutorialViewModel tutorial = null!;
    private IHubViewModel hub = null!;

    private IReadOnlyList<WorkshopMainscreenDrawingView> Recipes => Get<DrawingsView>()!.Rows;

    [Inject]
    public void Initialize(WorkshopDrawingsTutorialViewModel tutorial, IDrawingsViewModel drawings, IHubViewModel hub)
    {
        base.Initialize(tutorial);
        this.tutorial = tutorial;
        this.hub = hub;
        AddStage(tutorial.Craftlist, 0.2f, Next, () => [PointAt(AreaTypeEnum.Fader, Next), PointAt(AreaTypeEnum.Highlighter, Next)]);
        AddStage(
            tutorial.End,
            0.2f,
            Next,
            () => [PointAt(AreaTypeEnum.Fader), .. GetVisible(Recipes.Select(row => Invisible(row, Next + drawings.DisableInteractive)))]);

        // Point only at the recipes, not at the whole page, because new players have only one recipe for armour.
        AreaView PointAt(AreaTypeEnum type, Action? onClick = null) => new GroupAreaView(Recipes, type, onClick);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();

        // Open the recipes again if the player has returned to the first page of the workshop, for example with Escape. This is checked in
        // each frame, because the list of recipes is hidden there, and a hidden view does not receive the changes of the flags.
        if (!hub.IsInteractive.Value || !(tutorial.Craftlist || tutorial.End)) return;

        hub.OpenTab(DrawingTypeEnum.Armor);
        Get<DrawingsView>()!.SkipOpenAnimation();
    }
}

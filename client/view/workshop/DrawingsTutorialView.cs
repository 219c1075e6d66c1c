using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The part of the workshop tutorial about recipes.</summary>
public sealed class DrawingsTutorialView : CanvasTutorialProviderView
{
    private IReadOnlyList<WorkshopMainscreenDrawingView> Recipes => Get<DrawingsView>()!.Rows;

    [Inject]
    public void Initialize(WorkshopDrawingsTutorialViewModel tutorial, IDrawingsViewModel drawings, IHubViewModel hub)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Craftlist, 0.2f, Next, () => [PointAt(AreaTypeEnum.Fader, Next), PointAt(AreaTypeEnum.Highlighter, Next)]);
        AddStage(
            tutorial.End,
            0.2f,
            Next,
            () => [PointAt(AreaTypeEnum.Fader), .. GetVisible(Recipes.Select(row => Invisible(row, Next + drawings.DisableInteractive)))]);
        Bind(tutorial.Craftlist, OpenRecipes);
        Bind(tutorial.End, OpenRecipes);

        // Point only at the recipes, not at the whole page, because new players have only one recipe for armour.
        AreaView PointAt(AreaTypeEnum type, Action? onClick = null) => new GroupAreaView(Recipes, type, onClick);

        // Opens the recipes again if the player has returned to the first page of the workshop, for example with Escape.
        void OpenRecipes(bool isUp)
        {
            if (!isUp || !hub.IsInteractive.Value) return;

            hub.OpenTab(DrawingTypeEnum.Armor);
            Get<DrawingsView>()!.SkipOpenAnimation();
        }
    }
}

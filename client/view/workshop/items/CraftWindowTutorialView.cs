using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// The base class of the views for the tutorial about crafting. It starts in the first window for items or car upgrades that the player
/// opens.
/// </summary>
public abstract class CraftWindowTutorialView : CanvasTutorialProviderView
{
    private RectTransform infoPanel = null!;
    private RectTransform requiredResourcesPanel = null!;
    private RectTransform craftButton = null!;

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize<TState>(WorkshopCraftWindowTutorialViewModel<TState> tutorial, ICraftWindowViewModel window)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 1, Next);
        AddStage(tutorial.Item, 1, Next, () => [Fader(infoPanel), Highlighter(infoPanel)]);
        AddStage(tutorial.Cost, 1, Next, () => [Fader(requiredResourcesPanel), Highlighter(requiredResourcesPanel)]);
        AddStage(tutorial.Buttons, 1, Next, () =>
        [
            new GroupAreaView([requiredResourcesPanel, craftButton], AreaTypeEnum.Fader),
            Highlighter(craftButton, Next + window.Craft),
        ]);
    }
}

using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The tutorial in which the player merges a talisman into another one.</summary>
public sealed class TalismanUpgradeTutorialView : CanvasTutorialProviderView
{
    private RectTransform window = null!;
    private RectTransform stats = null!;
    private RectTransform mergeButton = null!;
    private TalismanUpgradeTutorialViewModel tutorial = null!;

    [Inject]
    public void Initialize(TalismanUpgradeTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        this.tutorial = tutorial;
        AddStage(tutorial.Intro, 0.2f, Next, () => [Fader(window)]);
        AddStage(tutorial.Info, 0.2f, Next, () => [Fader(window), Highlighter(stats)]);
        AddStage(tutorial.Choose, 0.2f, PointAtSacrifice);
        AddStage(tutorial.Merge, 0.2f, () => [Fader(window), Finger(mergeButton, tutorial.TutorialUpgradeTalisman + Next)]);
    }

    private AreaView[]? PointAtSacrifice()
    {
        // Move the talisman that will be merged to the top of the list. Otherwise, the tutorial's text could cover it.
        if (tutorial.GetSacrificeItemViewModel() is not { } sacrifice || Get<TalismanWindowView>()!.PutFirst(sacrifice) is not { } cell)
            return null;

        return [Fader(window), Finger(cell, (() => tutorial.TutorialSelectItem(sacrifice.Id)) + Next)];
    }
}

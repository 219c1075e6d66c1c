using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>The tutorial in which the player moves the first item from the loot to the trunk of the car.</summary>
public sealed class LootSyncTutorialView : CanvasTutorialProviderView
{
    private RectTransform trunk = null!;
    private RectTransform storage = null!;

    [Inject]
    public void Initialize(LootSyncTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        LootSyncView view = Get<LootSyncView>()!;
        AddStage(tutorial.Start, 0.2f, Next);
        AddStage(tutorial.End, 0, () => view.FirstLootCell is { } cell
            ? [Fader(cell), Finger(cell, new Action(cell.OnTutorialClick) + Next)]
            : null);
        AddStage(tutorial.Trunk, 0.2f, Next, () => [Fader(trunk, Next), Highlighter(storage, Next)]);
    }
}

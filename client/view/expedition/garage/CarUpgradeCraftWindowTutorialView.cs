using Brassfold.Cinderlot.View.Workshop;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The tutorial about crafting, with an upgrade for the cars as the example.</summary>
public sealed class CarUpgradeCraftWindowTutorialView : CraftWindowTutorialView
{
    [Inject]
    public void Initialize(WorkshopCarUpgradeWindowTutorialViewModel tutorial, ICarUpgradeCraftWindowViewModel window) =>
        base.Initialize(tutorial, window);
}

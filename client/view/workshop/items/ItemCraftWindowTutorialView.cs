using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The tutorial about crafting an item, for items that can be crafted in any number.</summary>
public sealed class ItemCraftWindowTutorialView : CraftWindowTutorialView
{
    [Inject]
    public void Initialize(WorkshopItemCraftWindowTutorialViewModel tutorial, IItemCraftWindowViewModel window) =>
        base.Initialize(tutorial, window);
}

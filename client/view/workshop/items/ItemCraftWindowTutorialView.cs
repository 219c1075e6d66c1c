using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The lesson about making a thing, given on whatever is made in numbers.</summary>
public sealed class ItemCraftWindowTutorialView : CraftWindowTutorialView
{
    [Inject]
    public void Initialize(WorkshopItemCraftWindowTutorialViewModel lesson, IItemCraftWindowViewModel window) =>
        base.Initialize(lesson, window);
}

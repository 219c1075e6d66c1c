/*
 * Shows a stack of blueprints under the icon of the product they make. The product, the mod amount
 * and the icon path are read from the item once, at construction, and the base class handles the
 * stack, the click action and the notifications.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IBlueprintItemViewModel
    : IItemViewModel, ICellContentQuantityViewModel, ICellContentBlueprintViewModel, IModAmountViewModel
{
    IProduct Product { get; }
}

/// <summary>A blueprint in a cell, with the image of its product.</summary>
public class BlueprintItemViewModel(IBlueprintItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), IBlueprintItemViewModel
{
    public IProduct Product { get; } = item.Product;

    public int ModAmount { get; } = item.ModAmount;

    public override string IconSpritePath { get; } = Helper.GetProductIconPath(item.Product);
}

/*
 * Shows a stack of chests and exposes the chest model itself. The icon path is computed from the
 * chest's GraphicsKey on each read, and the rest is left to the base class.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IChestItemViewModel : IItemViewModel, ICellContentQuantityViewModel
{
    IChestItem ChestItem { get; }
}

/// <summary>A stack of chests in a cell.</summary>
public class ChestItemViewModel(IChestItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), IChestItemViewModel
{
    public IChestItem ChestItem { get; } = item;

    public override string IconSpritePath => Helper.GetInventoryIconPath(ChestItem.GraphicsKey);
}

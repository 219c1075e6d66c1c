/*
 * Shows a stack of a crafting material. The icon path is derived from the item's Key, not from a
 * GraphicsKey, and is computed on each read.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface ICraftItemViewModel : IItemViewModel, ICellContentQuantityViewModel;

/// <summary>A stack of a crafting material in a cell.</summary>
public class CraftItemViewModel(ICraftItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), ICraftItemViewModel
{
    public override string IconSpritePath => Helper.GetCraftItemIconPath(Key);
}

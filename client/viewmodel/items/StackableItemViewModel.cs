using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

/// <summary>A stack of items in a cell. Its amount and weight are updated with the item.</summary>
public abstract class StackableItemViewModel(IStackableItem item, Action? onClickAction, INewNotificationProvider? provider)
    : ItemViewModel(item, onClickAction, provider), ICellContentQuantityViewModel
{
    public virtual IReadOnlyModelItem<int> Quantity { get; } = item.Count;

    public virtual bool IsHideZeroQuantity => false;

    public override int Weight => base.Weight * Quantity.Value;
}

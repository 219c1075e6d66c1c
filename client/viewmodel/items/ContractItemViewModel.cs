/*
 * Shows a stack of contracts. The icon path is computed from the item's GraphicsKey once, at
 * construction, and the rest is left to the base class.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IContractItemViewModel : IItemViewModel, ICellContentQuantityViewModel;

/// <summary>A stack of contracts in a cell.</summary>
public class ContractItemViewModel(IContractItem item, Action? onClickAction = null, INewNotificationProvider? provider = null)
    : StackableItemViewModel(item, onClickAction, provider), IContractItemViewModel
{
    public override string IconSpritePath { get; } = Helper.GetInventoryIconPath(item.GraphicsKey);
}

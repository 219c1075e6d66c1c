using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>An item in the warehouse, in a car or on the ground. It belongs to a section and can react to a long press.</summary>
/// <remarks>
/// The classes for the item types derive from the cells that other windows use too, so their common code is in this interface.
/// </remarks>
public interface IInventoryItemViewModel : IItemViewModel, ICellContentHoldHandlerViewModelInternal, ICellContentImageFillAmountViewModel
{
    string CategoryKey { get; }
    CellHold Hold { get; }

    IReadOnlyModelItem<bool> IBaseHoldHandlerViewModel.HoldIsInteractive => Hold.HoldIsInteractive;
    IReadOnlyModelItem<float> IBaseHoldHandlerViewModel.HoldTime => Hold.HoldTime;
    float IBaseHoldHandlerViewModel.HoldTimeRequired => Hold.HoldTimeRequired;
    float ICellContentImageFillAmountViewModel.FillAmountValue => Hold.HoldTime.Value / Hold.HoldTimeRequired;

    static string CategoryOf<TEnum>(TEnum kind) where TEnum : struct, Enum => "warehouse_subcategory_label_" + kind.LowerName();

    void IBaseHoldHandlerViewModel.OnHoldBegin() => Hold.OnHoldBegin();
    void IBaseHoldHandlerViewModel.OnHold() => Hold.OnHold();
    void IBaseHoldHandlerViewModel.OnHoldEnd() => Hold.OnHoldEnd();
    void ICellContentHoldHandlerViewModelInternal.SetHoldTime(float seconds) => Hold.SetHoldTimeRequired(seconds);
    void ICellContentHoldHandlerViewModelInternal.SetHoldInteractive(bool isInteractive) => Hold.HoldIsInteractive.Set(isInteractive);
}

/// <summary>An item in the general tab. It is highlighted while a click would discard it.</summary>
public interface IDestroyableInventoryItemViewModel : IInventoryItemViewModel, ICellContentHighlightingViewModel
{
    ModelItem<bool> IsDestroyAllowed { get; }

    string IInventoryItemViewModel.CategoryKey => CategoryOf(EnumType);
    IReadOnlyModelItem<bool> ICellContentHighlightingViewModel.IsHighlighted => IsDestroyAllowed;
}

/// <summary>An item that the player can lock, so that it is neither dismantled nor used up for a talisman.</summary>
public interface ILockableItemViewModel : IInventoryItemViewModel, ICellContentLockViewModel, ICellContentSelectableViewModel;

/// <summary>Handles a long press on a warehouse cell. It ignores long presses until the screen enables it.</summary>
public sealed class CellHold(Action? action) : CellContentHoldHandlerViewModel(holdTimeRequired: 2, action)
{
    public override ModelItem<bool> HoldIsInteractive { get; } = new(false);
}

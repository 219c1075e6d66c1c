using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>An item in a grid, where it stands under a heading and can be held down.</summary>
/// <remarks>Each kind derives from the shared cell of its item, so what they have in common is written here.</remarks>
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

/// <summary>An item of the general tab, which lights up while a tap would destroy it.</summary>
public interface IDestroyableInventoryItemViewModel : IInventoryItemViewModel, ICellContentHighlightingViewModel
{
    ModelItem<bool> IsDestroyAllowed { get; }

    string IInventoryItemViewModel.CategoryKey => CategoryOf(EnumType);
    IReadOnlyModelItem<bool> ICellContentHighlightingViewModel.IsHighlighted => IsDestroyAllowed;
}

/// <summary>An item that the player can protect from being recycled or sacrificed.</summary>
public interface ILockableItemViewModel : IInventoryItemViewModel, ICellContentLockViewModel, ICellContentSelectableViewModel;

/// <summary>The long press of a cell, which is off until its screen wants it.</summary>
public sealed class CellHold(Action? action) : CellContentHoldHandlerViewModel(holdTimeRequired: 2, action)
{
    public override ModelItem<bool> HoldIsInteractive { get; } = new(false);
}

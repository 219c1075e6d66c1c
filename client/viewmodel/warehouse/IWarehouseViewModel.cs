namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>View-model of the warehouse with its four tabs.</summary>
public interface IWarehouseViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<InventoryState> Tab { get; }

    /// <summary>The cells of the open tab. The view sorts them.</summary>
    IReadOnlyModelItemList<IInventoryItemViewModel> CurrentItems { get; }
    IReadOnlyModelItem<StatType> CurrentSorting { get; }

    IReadOnlyModelItem<bool> HasCapacity { get; }
    IReadOnlyModelItem<int> Count { get; }
    IReadOnlyModelItem<int> Capacity { get; }

    IReadOnlyModelItem<bool> IsExpandActionActive { get; }
    IReadOnlyModelItem<bool> IsSelectSortingActionActive { get; }
    IReadOnlyModelItem<bool> IsRightButtonActionActive { get; }

    /// <summary>
    /// Whether the right button turns on the mode for discarding items. In the equipment tab, it opens the window for dismantling by
    /// rarity instead.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsRightButtonDump { get; }

    /// <summary>Whether the mode for discarding items is on. A click then discards one item, and a long press the whole stack.</summary>
    IReadOnlyModelItem<bool> IsRightButtonModeEnabled { get; }

    void OpenGeneralTab();
    void OpenEquipmentTab();
    void OpenTalismansTab();
    void OpenQuestTab();
    void DoExpandAction();
    void DoSelectSortingAction();
    void DoRightButtonAction();
    void DoCloseAction();
    void SetDumpModeActivity(bool value);
}

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>The warehouse's grid with its four tabs.</summary>
public interface IWarehouseViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<InventoryState> Tab { get; }

    /// <summary>The cells of the open tab, in the order in which their items came.</summary>
    IReadOnlyModelItemList<IInventoryItemViewModel> CurrentItems { get; }
    IReadOnlyModelItem<StatType> CurrentSorting { get; }

    IReadOnlyModelItem<bool> HasCapacity { get; }
    IReadOnlyModelItem<int> Count { get; }
    IReadOnlyModelItem<int> Capacity { get; }

    IReadOnlyModelItem<bool> IsExpandActionActive { get; }
    IReadOnlyModelItem<bool> IsSelectSortingActionActive { get; }
    IReadOnlyModelItem<bool> IsRightButtonActionActive { get; }

    /// <summary>Whether the right button switches to destroying; otherwise it recycles by rarity.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsRightButtonDump { get; }

    /// <summary>While this is on, a tap destroys one unit and a long press the whole stack.</summary>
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

using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <inheritdoc cref="IWarehouseViewModel"/>
public sealed class WarehouseViewModel : NestedStateMachineViewModel<IWarehouseEntryState>, IWarehouseViewModel
{
    private readonly ModelItemList<IInventoryItemViewModel> currentItems = [];
    private readonly ModelItem<bool> hasCapacity = new(false);
    private readonly ModelItem<int> count = new(0);
    private readonly ModelItem<int> capacity = new(0);
    private readonly ModelItem<bool> isRightButtonDump = new(true);
    private readonly ModelItem<bool> isDumpMode = new(false);
    private readonly IReadOnlyModelItemList<IInventoryItemViewModel> cells;
    private readonly IWarehouseModel warehouse;

    public WarehouseViewModel(
        IWarehouseModel warehouse, ISortingModel sorting, IReadOnlyNestedStateMachine windows, INewNotificationProvider markers)
        : base(windows)
    {
        this.warehouse = warehouse;
        CurrentSorting = sorting.CurrentSorting;
        cells = Own(new MirroredList<IItem, IInventoryItemViewModel>(
            warehouse.Items, item => ItemViewModelFactory.Create(item, () => OnItemClick(item), () => OnItemHold(item), markers))).Items;
        BindToAddItem(cells, OnCellAdded, takeCurrentItems: false);
        BindToRemoveItem(cells, currentItems.Remove);
        Bind(Tab, OnTabChanged);

        IReadOnlyModelItem[] room =
        [
            warehouse.GeneralInventoryCount, warehouse.GeneralInventoryCapacity,
            warehouse.EquipmentInventoryCount, warehouse.EquipmentInventoryCapacity,
        ];
        Own(new BindingGroup()).FollowAll([Tab, .. room], UpdateRoom);
    }

    public IReadOnlyModelItem<InventoryState> Tab => warehouse.Tab;
    public IReadOnlyModelItemList<IInventoryItemViewModel> CurrentItems => currentItems;
    public IReadOnlyModelItem<StatType> CurrentSorting { get; }
    public IReadOnlyModelItem<bool> HasCapacity => hasCapacity;
    public IReadOnlyModelItem<int> Count => count;
    public IReadOnlyModelItem<int> Capacity => capacity;
    public IReadOnlyModelItem<bool> IsExpandActionActive => hasCapacity;
    public IReadOnlyModelItem<bool> IsSelectSortingActionActive => warehouse.IsSortingButtonActive;
    public IReadOnlyModelItem<bool> IsRightButtonActionActive => hasCapacity;
    public IReadOnlyModelItem<bool> IsRightButtonDump => isRightButtonDump;
    public IReadOnlyModelItem<bool> IsRightButtonModeEnabled => isDumpMode;

    public void OpenGeneralTab() => warehouse.OpenGeneralTab();

    public void OpenEquipmentTab() => warehouse.OpenEquipmentTab();

    public void OpenTalismansTab() => warehouse.OpenTalismansTab();

    public void OpenQuestTab() => warehouse.OpenQuestTab();

    public void DoSelectSortingAction() => warehouse.ShowSortingSelectWindow();

    public void DoExpandAction()
    {
        if (Tab.Value == InventoryState.General) warehouse.ShowGeneralInventoryExpandWindow();
        else if (Tab.Value == InventoryState.Equipment) warehouse.ShowEquipmentInventoryExpandWindow();
        else throw new NotSupportedException($"ExpandAction is not supported for {Tab.Value} tab");
    }

    public void DoRightButtonAction()
    {
        if (Tab.Value == InventoryState.General) SetDumpModeActivity(!isDumpMode);
        else if (Tab.Value == InventoryState.Equipment) warehouse.ShowRecycleByRarityWindow();
        else throw new NotSupportedException($"The {Tab.Value} tab has no right button");
    }

    public void DoCloseAction()
    {
        SetDumpModeActivity(false);
        warehouse.Leave();
    }

    public void SetDumpModeActivity(bool value)
    {
        if (isDumpMode == value) return;

        isDumpMode.Set(value);
        foreach (IInventoryItemViewModel cell in cells) ApplyDumpMode(cell);
    }

    /// <summary>Turns off the mode for discarding items, so that the first click on the next visit does not discard anything.</summary>
    protected override void Exit() => SetDumpModeActivity(false);

    private bool IsOnOpenTab(IInventoryItemViewModel cell) => warehouse.TabItemTypeRelations[Tab.Value].Contains(cell.EnumType);

    private void ApplyDumpMode(IInventoryItemViewModel cell)
    {
        (cell as IDestroyableInventoryItemViewModel)?.IsDestroyAllowed.Set(isDumpMode);
        cell.SetHoldInteractive(isDumpMode);
    }

    private void OnCellAdded(IInventoryItemViewModel cell)
    {
        ApplyDumpMode(cell);
        if (IsOnOpenTab(cell)) currentItems.Add(cell);
    }

    private void OnTabChanged(InventoryState tab)
    {
        SetDumpModeActivity(false);
        currentItems.Set([.. cells.Where(IsOnOpenTab)]);
        hasCapacity.Set(tab is InventoryState.General or InventoryState.Equipment);
        isRightButtonDump.Set(tab == InventoryState.General);
    }

    private void UpdateRoom() => (capacity.Value, count.Value) = Tab.Value switch
    {
        InventoryState.General => (warehouse.GeneralInventoryCapacity.Value, warehouse.GeneralInventoryCount.Value),
        InventoryState.Equipment => (warehouse.EquipmentInventoryCapacity.Value, warehouse.EquipmentInventoryCount.Value),
        _ => (0, 0),
    };

    /// <summary>Returns the cell of an item. Null if the item was removed in the same frame.</summary>
    private IInventoryItemViewModel? CellOf(IItem item) => currentItems.Value.Find(cell => cell.Id == item.Id);

    private void OnItemClick(IItem item)
    {
        if (CellOf(item) is not { } cell) return;

        cell.SetItemDisplayed();
        if (!isDumpMode) warehouse.ShowItemInfoWindow(item.Id);
        else if (cell is IDestroyableInventoryItemViewModel) warehouse.DestroyItem(item.Id);
    }

    private void OnItemHold(IItem item)
    {
        if (isDumpMode && CellOf(item) is IDestroyableInventoryItemViewModel) warehouse.DestroyItems(item.Id);
    }
}

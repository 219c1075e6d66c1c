using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The main screen of the warehouse. It has four tabs with items by category, the best ones first.</summary>
public sealed class Warehouse : DefaultAnimatedView
{
    private readonly Dictionary<InventoryState, ModelItem<bool>> openTabs =
        Enum.GetValues<InventoryState>().ToDictionary(tab => tab, _ => new ModelItem<bool>(false));
    private readonly Dictionary<int, SubCategoryHolderView> categoryHolders = [];

    private TextLabel titleText = null!;
    private TextLabel capacityText = null!;
    private AdvancedButton expandAdvancedButton = null!;
    private CategoryToggleButton[] categoryToggleButtons = [];
    private TextLabel selectedTabTitle = null!;
    private ScrollView list = null!;
    private SubCategoryHolderView categoryHolderTemplate = null!;
    private TextLabel noItemsLabel = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ButtonInfo sortingButtonInfo = null!;
    private ButtonInfo rightButtonInfo = null!;
    private IWarehouseViewModel viewModel = null!;
    private bool isOutOfOrder;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IWarehouseViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "warehouse");
        BindText(noItemsLabel, "warehouse_no_items");
        BindButton(closeButtonInfo, "back", viewModel.DoCloseAction);
        BindButton(sortingButtonInfo, "sorting", viewModel.DoSelectSortingAction);
        expandAdvancedButton.Setup(viewModel.DoExpandAction, SoundManager);
        rightButtonInfo.Setup(viewModel.DoRightButtonAction, SoundManager);
        Bind(viewModel.IsExpandActionActive, expandAdvancedButton.ObjectActive);
        Bind(viewModel.IsSelectSortingActionActive, sortingButtonInfo.ObjectActive);
        Bind(viewModel.IsRightButtonActionActive, rightButtonInfo.ObjectActive);

        Action[] openTab = [viewModel.OpenGeneralTab, viewModel.OpenEquipmentTab, viewModel.OpenTalismansTab, viewModel.OpenQuestTab];
        foreach ((InventoryState tab, ModelItem<bool> isOpen) in openTabs)
            categoryToggleButtons[(int)tab].Initialize(isOpen, openTab[(int)tab], SoundManager);

        Bind(viewModel.Tab, ShowTab);
        BindLocalized(ShowCapacity, viewModel.HasCapacity, viewModel.Count, viewModel.Capacity);
        BindLocalized(ShowMode, viewModel.Tab, viewModel.IsRightButtonModeEnabled);
        BindLocalized(() => isOutOfOrder = true, viewModel.CurrentSorting);
        BindToChangeCollection(viewModel.CurrentItems, _ => isOutOfOrder = true);

        // Sort the items again after a window above this one has closed, because the player may have reforged an item there.
        Bind(viewModel.IsInteractive, isFree => isOutOfOrder |= isFree);
    }

    /// <summary>Scrolls to the first item with this name on the open tab. Returns its cell, or null until it is visible.</summary>
    public CellContentView? ScrollTo(string nameKey) =>
        viewModel.CurrentItems.FirstOrDefault(item => item.NameKey == nameKey) is { } foundItem
            ? categoryHolders.GetValueOrDefault(foundItem.GroupId)?.ScrollTo(foundItem)
            : null;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (isOutOfOrder) ArrangeItems();
    }

    private void ShowTab(InventoryState open)
    {
        foreach ((InventoryState tab, ModelItem<bool> isOpen) in openTabs) isOpen.Set(tab == open);
        list.VerticalNormalizedPosition = 1;
    }

    private void ShowCapacity()
    {
        string capacity = viewModel.HasCapacity.Value ? $"{viewModel.Count.Value}/{viewModel.Capacity.Value}" : Helper.GetInfinitySymbol();
        capacityText.Text = $"{Localization.GetText("capacity")}: {capacity.Color(Color.White)}";
    }

    private void ShowMode()
    {
        bool isDumping = viewModel.IsRightButtonModeEnabled.Value;
        bool isDump = viewModel.Tab.Value == InventoryState.General;
        selectedTabTitle.Text = Localization.GetText(viewModel.Tab.Value switch
        {
            InventoryState.General => isDumping ? "warehouse_label_general_dump" : "warehouse_label_general",
            InventoryState.Equipment => "warehouse_label_equipment",
            InventoryState.Talismans => "warehouse_label_talisman",
            InventoryState.Quest => "warehouse_label_questitems",
        });
        rightButtonInfo.SetText(Localization.GetText(isDump ? "dump" : "disassemble"));
        rightButtonInfo.Button.Owner.GetOrAdd<ButtonColor>()
            .ChangeButtonSprites(ButtonColorAsset.Of(isDumping ? "danger" : isDump ? "secondary" : "good"));
    }

    private void ArrangeItems()
    {
        isOutOfOrder = false;
        var kinds = viewModel.CurrentItems.GroupBy(item => item.GroupId).OrderBy(kind => kind.Key).ToArray();
        foreach (int gone in categoryHolders.Keys.Except(kinds.Select(kind => kind.Key)).ToArray())
        {
            categoryHolders.Remove(gone, out SubCategoryHolderView? holder);
            holder!.Owner.DestroyNow();
        }

        foreach (IGrouping<int, IInventoryItemViewModel> kind in kinds)
        {
            if (!categoryHolders.TryGetValue(kind.Key, out SubCategoryHolderView? holder))
                categoryHolders[kind.Key] = holder = categoryHolderTemplate.Clone();
            holder.Transform.MoveLast();
            holder.Show(kind.First().CategoryKey, kind.InGridOrder(viewModel.CurrentSorting.Value, Localization));
        }

        noItemsLabel.Owner.SetActive(kinds.Length == 0);
    }
}

using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// The window about a slot of a hero. It shows the equipped item, and below it all suitable items from the warehouse, the strongest first.
/// </summary>
public sealed class EquipmentSelectWindow : AnimatedPopupView
{
    private TextLabel label = null!;
    private TextLabel scrollHeader = null!;
    private TextLabel nothingFits = null!;
    private EquipmentEmptyItemView emptyItem = null!;
    private EquipmentCurrentItemView currentItem = null!;
    private EquipmentSelectItemView cellContentView = null!;
    private ScrollView list = null!;
    private RectTransform itemsContainer = null!;
    private ButtonInfo backInfo = null!;
    private ButtonInfo equipBest = null!;
    private IEquipmentSelectViewModel viewModel = null!;
    private bool hasChanged;
    private IItemViewModel? first;
    private RankedRows<IStatAndPowerItemViewModel, EquipmentSelectItemView> cells = null!;

    public RectTransform ItemsContainer => itemsContainer;

    public EquipmentCurrentItemView CurrentItem => currentItem;

    /// <summary>The rows of the list. They are created over several frames.</summary>
    public RankedRows<IStatAndPowerItemViewModel, EquipmentSelectItemView> Cells => cells;

    [Inject]
    public void Initialize(IEquipmentSelectViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(label, "tavern_equipmentselect_label_title_currentitem");
        BindText(scrollHeader, "tavern_equipmentselect_label_inventoryitems");
        BindText(nothingFits, "tavern_equipmentselect_text_nothingfits");
        BindToChangeCollection(viewModel.ItemsForDisplay, items => nothingFits.Owner.SetActive(items.Count == 0));
        BindButton(backInfo, "close", viewModel.Back);
        emptyItem.Initialize(viewModel);

        // Also handle clicks on the disabled button, so that a message explains that the warehouse contains no better item.
        BindButton(equipBest, "tavern_equipmentselect_button_equipbest", viewModel.EquipBest, viewModel.EquipBest);
        BindToChangeCollection(viewModel.ItemsForDisplay, _ => hasChanged = true);
        BindWithoutArgument(viewModel.CurrentItem, () => hasChanged = true);

        cells = new(item => item == first ? decimal.MaxValue : item.Power, ShowLine, line => line.Owner.Destroy());
        BindItems(
            viewModel.ItemsForDisplay,
            item => cells.Add((IStatAndPowerItemViewModel)item),
            item => cells.Remove((IStatAndPowerItemViewModel)item));
        Bind(viewModel.CurrentItem, ShowCurrentItem);

        EquipmentSelectItemView ShowLine(IStatAndPowerItemViewModel item) =>
            cellContentView.Clone(line => line.Initialize(item, viewModel));

        void ShowCurrentItem(IItemViewModel? item)
        {
            emptyItem.Owner.SetActive(item is null);
            currentItem.Owner.SetActive(item is not null);
            if (item is not null) currentItem.Setup((IStatAndPowerItemViewModel)item, viewModel);
        }
    }

    /// <summary>Moves an item to the top of the list, above stronger ones, and scrolls there.</summary>
    public void PutFirst(IItemViewModel? item)
    {
        first = item;
        cells.Reorder();
        list.VerticalNormalizedPosition = 1;
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        list.VerticalNormalizedPosition = 1; // the list still has the position from the previous slot
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        cells.Update();
        if (!hasChanged) return;

        hasChanged = false;
        equipBest.Interactable = viewModel.HasBetter();
    }
}

using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>What a hero wears in one slot, and below it all that would fit, the strongest on top.</summary>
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

    /// <summary>The lines of the list. It is filled over several frames.</summary>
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

        // With nothing better to put on, a tap is told so.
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

    /// <summary>Lets a thing stand above all stronger ones, and scrolls to it.</summary>
    public void PutFirst(IItemViewModel? item)
    {
        first = item;
        cells.Reorder();
        list.VerticalNormalizedPosition = 1;
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        list.VerticalNormalizedPosition = 1; // it was left at another hero's things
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

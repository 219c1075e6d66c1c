using Brassfold.Cinderlot.ViewModel.LootSync;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>Shows the trunk of the car and a second list. The player moves items between them.</summary>
public abstract class ItemSyncBaseView : DefaultAnimatedView
{
    private const float FillDuration = 0.2f;

    private LongGrid loot = null!;
    private LongGrid trunk = null!;
    private TextLabel label = null!;
    private TextLabel lootContainerLabel = null!;
    private TextLabel trunkContainerLabel = null!;
    private TextLabel capacityLabel = null!;
    private TextLabel emptyLootLabel = null!;
    private TextLabel emptyTrunkLabel = null!;
    private Image capacityImage = null!;
    private AmountView exp = null!;
    private AmountView soft = null!;
    private ButtonInfo leaveButtonInfo = null!;

    [SetByCode]
    private IItemSyncViewModel viewModel = null!;

    public CellContentView? FirstLootCell => viewModel.LootItemsContainer.FirstOrDefault() is { } first ? loot.CellOf(first) : null;

    protected override bool AnimateWithScale => false;

    protected abstract string LootCaption { get; }

    /// <summary>Connects the view with its view-model. Subclasses must call this method from their <c>[Inject]</c> method.</summary>
    protected void Initialize(IItemSyncViewModel viewModel, string titleKey, string leaveKey)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(label, titleKey);
        BindText(trunkContainerLabel, "combat_loot_trunk");
        BindLocalized(() => lootContainerLabel.Text = LootCaption);
        BindButton(leaveButtonInfo, leaveKey, viewModel.LeaveButtonPressed);
        BindList(viewModel.LootItemsContainer, loot, emptyLootLabel);
        BindList(viewModel.TrunkItemsContainer, trunk, emptyTrunkLabel);

        IReadOnlyModelItem<int> load = viewModel.TrunkWeightCurrent;
        IReadOnlyModelItem<int> capacity = viewModel.TrunkWeightMaxCapacity;
        BindWithoutArgument(load, () => ShowLoad(load.Value, capacity.Value));
        BindWithoutArgument(capacity, () => ShowLoad(load.Value, capacity.Value));
        Bind(viewModel.Exp, amount => exp.Show(amount));
        Bind(viewModel.Soft, amount => soft.Show(amount));
    }

    private void BindList(IReadOnlyModelItemList<IInventoryItemViewModel> contents, LongGrid grid, TextLabel emptyLabel) =>
        BindToChangeCollection(contents, items =>
        {
            grid.Show(items);
            emptyLabel.Owner.SetActive(!items.Any());
        });

    private void ShowLoad(int load, int capacity)
    {
        capacityLabel.Text = $"{load}/{capacity}";
        float from = capacityImage.FillAmount;
        float to = Math.Clamp(load / Math.Max(capacity, 1f), 0, 1);
        Path = new ContinuesPath().Add(FillDuration, share => capacityImage.FillAmount = float.Lerp(from, to, Easings.CubicEaseOut(share)));
    }
}

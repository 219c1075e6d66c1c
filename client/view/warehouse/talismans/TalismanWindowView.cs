using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>
/// The window in which the player merges equipment and other talismans into a talisman, so that it reaches higher levels.
/// </summary>
public sealed class TalismanWindowView : DefaultAnimatedView
{
    private readonly List<NextLevelBonusView> bonusRows = [];

    private TextLabel mainLabel = null!;
    private TextLabel currentBonusesLabel = null!;
    private TextLabel nextBonusesLabel = null!;
    private TextLabel noItemsLabel = null!;
    private CellContentView talismanCellContent = null!;
    private LevelRingView levelRing = null!;
    private StatsView currentStats = null!;
    private SceneObject nextLevelBonusContainer = null!;
    private NextLevelBonusView nextLevelBonusView = null!;
    private ButtonInfo equipmentButton = null!;
    private ButtonInfo talismanButton = null!;
    private ScrollView inventoryList = null!;
    private LongGrid inventory = null!;
    private ButtonInfo closeButton = null!;
    private ButtonInfo infuseButton = null!;
    private ITalismanWindowViewModel viewModel = null!;

    [SetByCode]
    private CellContentView? talismanCell;

    private float Reached => viewModel.FakeMaxLevel ? 1 : LevelRingView.GetFill(viewModel.FakeLevelProgress);

    [Inject]
    public void Initialize(ITalismanWindowViewModel talismanWindowViewModel)
    {
        viewModel = talismanWindowViewModel;
        base.Initialize(viewModel);
        BindText(mainLabel, "warehouse_talisman_upgrade_label_main");
        BindText(currentBonusesLabel, "warehouse_talisman_upgrade_current_bonuses");
        BindText(noItemsLabel, "warehouse_no_items");
        BindButton(equipmentButton, "warehouse_talisman_upgrade_button_equipment", viewModel.ShowEquipment);
        BindButton(talismanButton, "warehouse_talisman_upgrade_button_talisman", viewModel.ShowTalismans);
        BindButton(closeButton, "close", viewModel.Close);
        BindButton(
            infuseButton, "warehouse_talisman_upgrade_button_merge", viewModel.UpgradeTalisman, viewModel.UpgradeTalismanFailed);
        Bind(viewModel.InfuseButton.IsInteractive, infuseButton.SetInteractable);

        Bind(viewModel.CurrentTalisman, ShowTalisman);
        Bind(viewModel.Tab, ShowTab);
        BindToChangeCollection(viewModel.Items, ShowItems);
        BindLocalized(ShowBonuses);
        BindLocalized(ShowLevels);
        viewModel.OnFakeInfoUpdate += ShowLevels;
        viewModel.OnFakeInfoUpdate += ShowBonuses;
        viewModel.StartAnimation += Grow;
        OnUnbind(() =>
        {
            viewModel.OnFakeInfoUpdate -= ShowLevels;
            viewModel.OnFakeInfoUpdate -= ShowBonuses;
            viewModel.StartAnimation -= Grow;
        });
    }

    /// <summary>Moves an item to the top of the list and returns its cell, or null until the cell is visible.</summary>
    public CellContentView? PutFirst(IInventoryItemViewModel item)
    {
        inventory.Show([item, .. viewModel.Items.Where(other => other != item)]);
        return inventory.ScrollTo(item);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        if (!value) levelRing.Stop();
    }

    private void ShowTalisman(ITalismanItemViewModel? talisman)
    {
        if (talisman is null) return;

        talismanCell?.Owner.Destroy();
        talismanCell = talismanCellContent.Show(talisman);
        currentStats.BindBaseStats(talisman.StatContainerViewModel);
        ShowLevels();
    }

    private void ShowTab(InventoryItemEnum tab)
    {
        equipmentButton.Button.Button.IsChosen = tab == InventoryItemEnum.Equipment;
        talismanButton.Button.Button.IsChosen = tab == InventoryItemEnum.Talisman;
        inventoryList.VerticalNormalizedPosition = 1;
    }

    private void ShowItems(IReadOnlyList<IInventoryItemViewModel> items)
    {
        inventory.Show(items);
        noItemsLabel.Owner.SetActive(items.Count == 0);
    }

    /// <summary>
    /// Shows the bonuses that the talisman gets from merging the selected items. If these items are not enough for a new level, shows the
    /// bonus of the next level. If the talisman reaches the highest level, the label says so.
    /// </summary>
    private void ShowBonuses()
    {
        bool grows = viewModel.GainedBonuses.Count > 0;
        bonusRows.DestroyAll();
        bonusRows.AddRange(
            (grows ? viewModel.GainedBonuses : viewModel.ShowingBonus.Value is { } next ? [next] : [])
            .Select(bonus => nextLevelBonusView.Clone(row => row.Show(bonus))));
        nextLevelBonusContainer.SetActive(bonusRows.Count > 0 || viewModel.FakeMaxLevel);
        nextBonusesLabel.Text = Localization.GetText((grows, viewModel.FakeMaxLevel) switch
        {
            (true, true) => "warehouse_talisman_upgrade_highest_bonuses",
            (true, false) => "warehouse_talisman_upgrade_merge_bonuses",
            (false, true) => "general_maxlvl",
            (false, false) => "warehouse_talisman_upgrade_next_bonuses",
        });
    }

    /// <summary>Updates the ring, unless its animation is running.</summary>
    private void ShowLevels()
    {
        if (viewModel.CurrentTalisman.Value is { } talisman && !viewModel.AnimationInProgress.Value)
            levelRing.Show(talisman.LevelContainer, viewModel.FakeLevel, Reached);
    }

    private void Grow() =>
        levelRing.Grow(viewModel.CurrentTalisman.Value!.LevelContainer, viewModel.FakeLevel, Reached, viewModel.AnimationDone);
}

using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>
/// The tutorial about the warehouse. In its third stage, the player dismantles a fuel can in the item window. If the player closes this
/// window, the tutorial points to the fuel can again. Without a fuel can, these stages are skipped. The stages about discarding items are
/// shown only if the warehouse is almost full.
/// </summary>
public sealed class WarehouseTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IWarehouseModel warehouse)
    : TutorialProviderViewModel<IWarehouseEntryState>(tutorials, windows, TutorialEnum.tutorial_warehouse)
{
    public const string FuelCan = "salvage_fuel_1_tutorial";
    public const string Rubbish = "chest_pile_of_trash";

    private const int SalvageWindowStage = 3;
    private const int SalvageIndex = 1;
    private const float FullShare = 0.8f;

    private bool isAlmostFull;

    public StageFlag Intro { get; } = new(1);
    public StageFlag Salvage { get; } = new(2);
    public StageFlag Dump { get; } = new(4);
    public StageFlag DumpTrash { get; } = new(5);
    public StageFlag DumpMany { get; } = new(6);
    public StageFlag Sections { get; } = new(7);
    public StageFlag SalvageEquipment { get; } = new(8);
    public StageFlag Sorting { get; } = new(9);

    protected override bool Skips(TutorialStage stage)
    {
        // Store whether the warehouse is almost full, because the player discards items in the next stages, which frees up space.
        if (Dump.IsFor(stage))
        {
            isAlmostFull = warehouse.GeneralInventoryCount.Value >= warehouse.GeneralInventoryCapacity.Value * FullShare
                && warehouse.Contains(Rubbish, 1);
        }

        return stage.Stage == SalvageWindowStage || Salvage.IsFor(stage)
            ? warehouse.Items.All(item => item.Key != FuelCan)
            : !isAlmostFull && (Dump.IsFor(stage) || DumpTrash.IsFor(stage) || DumpMany.IsFor(stage));
    }

    protected override void OnStageChanged()
    {
        if (CurrentStage?.Stage == SalvageWindowStage && IsInteractive.Value) SetStage(SalvageIndex);
    }
}

/// <summary>The part of the warehouse tutorial in which the player dismantles the fuel can. It ignores other items in the window.</summary>
public sealed class WarehouseItemInfoTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IItemInfoWindowModel window)
    : TutorialProviderViewModel<IItemInfoState>(tutorials, windows, TutorialEnum.tutorial_warehouse)
{
    public StageFlag Salvage { get; } = new(3, () => window.Item.Value?.Key == WarehouseTutorialViewModel.FuelCan);

    protected override bool ContinuesElsewhere => true;
}

/// <summary>
/// The tutorial about upgrading a talisman with another one. It skips its last stages if the player does not have the second talisman that
/// a quest gives for this tutorial.
/// </summary>
public sealed class TalismanUpgradeTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ITalismanWindowViewModel window,
    ITalismanWindowViewModelInternal tutorialActions)
    : TutorialProviderViewModel<ITalismanState>(tutorials, windows, TutorialEnum.tutorial_talisman_upgrade)
{
    public StageFlag Intro { get; } = new(1, () => CanGrow(window));
    public StageFlag Info { get; } = new(2, () => CanGrow(window));
    public StageFlag Choose { get; } = new(3, () => CanGrow(window));
    public StageFlag Merge { get; } = new(4, () => CanGrow(window));

    protected override bool CanStart => CanGrow(window);

    protected override bool ContinuesElsewhere => true;

    public IInventoryItemViewModel? GetSacrificeItemViewModel() =>
        window.Items.FirstOrDefault(item => item.NameKey == "talisman_tutorial_sacr_name");

    public void TutorialSelectItem(ulong id) => tutorialActions.TutorialSelectItem(id);

    public void TutorialUpgradeTalisman() => tutorialActions.TutorialUpgradeTalisman();

    protected override void Enter()
    {
        // Open the tab with the talismans, because the tutorial needs one of them. After the tutorial, the tab is not changed here.
        if (TutorialModel.GetStageActiveIndex(Tutorial) > 0) window.ShowTalismans();
    }

    protected override bool Skips(TutorialStage stage) => stage.Stage is 3 or 4 && CanGrow(window) && GetSacrificeItemViewModel() is null;

    protected override void OnStageChanged()
    {
        if (Merge && GetSacrificeItemViewModel() is { } sacrifice and ICellContentSelectableViewModel { Selected.Value: false })
            TutorialSelectItem(sacrifice.Id);
    }

    private static bool CanGrow(ITalismanWindowViewModel shown) => shown.CurrentTalisman.Value is { IsMaxLevel: false };
}

using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial about equipping heroes. It waits until the player opens a slot for which there is an item.</summary>
public sealed class TavernEquipmentSelectTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IEquipmentSelectViewModel picker)
    : TutorialProviderViewModel<IEquipmentWindowState>(tutorials, windows, TutorialEnum.tutorial_charinfoequip)
{
    public StageFlag Window { get; } = new("tutorial_charinfo_equip_window", () => picker.ItemsForDisplay.Count > 0);
    public StageFlag Pull { get; } = new("tutorial_charinfo_equip_pull", () => picker.ItemsForDisplay.Count > 0);
    public StageFlag End { get; } = new("tutorial_charinfo_equip_end", () => picker.CurrentItem.Value is not null);

    protected override bool CanStart => Picker.SelectedSlotEnum.Value != EquipmentSlotEnum.Talisman;

    protected override bool ContinuesElsewhere => true;

    private IEquipmentSelectViewModel Picker { get; } = picker;

    // Try again when the player selects another slot or changes its item. A stage stays hidden while the item that it needs is missing.
    [Inject]
    public void Initialize() => BindWithoutArgument(Picker.CurrentItem, Retry, invokeOnStart: false);
}

/// <summary>
/// The tutorial that points to a hero's talisman slot. It starts when the tutorial about the hero's window has ended, the hero has such a
/// slot and the warehouse contains a talisman.
/// </summary>
public sealed class CharInfoTalismanEquipTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IHeroInfoViewModel heroInfo, IWarehouseModel warehouse)
    : TutorialProviderViewModel<IHeroInfoDialogState>(tutorials, windows, TutorialEnum.tutorial_talisman_equip)
{
    public StageFlag Start { get; } = new(1, () => HasSlot(heroInfo) && HasTalisman(warehouse));
    public StageFlag Entry { get; } = new(2, () => HasSlot(heroInfo) && HasTalisman(warehouse));

    protected override bool CanStart => TutorialModel.IsTutorialEnded(TutorialGroupEnum.charinfo) && HasSlot(heroInfo);

    protected override bool ContinuesElsewhere => true;

    [Inject]
    public void Initialize()
    {
        TutorialModel.OnTutorialEnded += RetryAfter;
        OnUnbind(() => TutorialModel.OnTutorialEnded -= RetryAfter);
        BindToAddItem(warehouse.Items, _ => Retry(), takeCurrentItems: false);
        BindWithoutArgument(heroInfo.TalismanCount, Retry);

        void RetryAfter(TutorialEnum ended) => Retry();
    }

    private static bool HasSlot(IHeroInfoViewModel hero) => hero.TalismanCount.Value > 0;

    private static bool HasTalisman(IWarehouseModel stock) => stock.Items.Any(item => item.EnumType == InventoryItemEnum.Talisman);
}

/// <summary>The tutorial in which the player equips the first talisman. It then points at the button that upgrades it.</summary>
public sealed class TalismanEquipTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IEquipmentSelectViewModel picker)
    : TutorialProviderViewModel<IEquipmentWindowState>(tutorials, windows, TutorialEnum.tutorial_talisman_equip)
{
    public StageFlag Equip { get; } = new(3, () => picker.ItemsForDisplay.Count > 0);
    public StageFlag ToUpgrade { get; } = new(4, () => picker.CurrentItem.Value is not null);

    protected override bool CanStart => Picker.SelectedSlotEnum.Value == EquipmentSlotEnum.Talisman;

    protected override bool ContinuesElsewhere => true;

    private IEquipmentSelectViewModel Picker { get; } = picker;

    [Inject]
    public void Initialize() => BindWithoutArgument(Picker.CurrentItem, Retry, invokeOnStart: false);

    /// <summary>Returns the talisman that a quest gives for this tutorial. If it is not in the list, returns the first one.</summary>
    public IItemViewModel? GetTalismanItemViewModel() =>
        Picker.ItemsForDisplay.FirstOrDefault(item => item.NameKey == "talisman_tutorial_base_name")
        ?? Picker.ItemsForDisplay.FirstOrDefault();

    /// <summary>
    /// Skips a stage whose goal is already reached. Stage 2: this window is open. Stage 3: an item is equipped. Stage 4: the talisman has
    /// its highest level.
    /// </summary>
    protected override bool Skips(TutorialStage stage) =>
        (stage.Stage, Picker.CurrentItem.Value) is (2, _) or (3, not null) or (4, Items.ITalismanItemViewModel { IsMaxLevel: true });
}

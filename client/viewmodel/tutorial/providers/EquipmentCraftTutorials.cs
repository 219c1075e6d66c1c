using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>
/// The tutorial about crafting equipment. It skips the part about mods if the player has no common mod, because only those fit items of
/// any rarity.
/// </summary>
public sealed class WorkshopEquipmentCraftWindowTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IWarehouseModel warehouse)
    : TutorialProviderViewModel<IEquipmentCraftState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft)
{
    private const int ModStages = 5;

    public StageFlag Intro { get; } = new("tutorial_equipmentcraft_intro");
    public StageFlag Item { get; } = new("tutorial_equipmentcraft_item");
    public StageFlag Stats { get; } = new("tutorial_equipmentcraft_stats");
    public StageFlag Rarity { get; } = new("tutorial_equipmentcraft_rarity");
    public StageFlag Mods { get; } = new("tutorial_equipmentcraft_mods");
    public StageFlag ModEffect { get; } = new("tutorial_equipmentcraft_modeffect");
    public StageFlag Create { get; } = new("tutorial_equipmentcraft_create");

    protected override bool ContinuesElsewhere => true;

    public override void NextStage() => NextStage(CurrentStage is { } stage && Skips(stage) ? ModStages : 1);

    protected override bool Skips(TutorialStage stage) =>
        Mods.IsFor(stage) && !warehouse.Items.Any(item => item is { EnumType: InventoryItemEnum.Mod, Rarity: RarityEnum.Common });
}

/// <summary>The part of the crafting tutorial in which the player selects a mod.</summary>
public sealed class WorkshopModSelectWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IModSelectState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft)
{
    public StageFlag ModList { get; } = new("tutorial_equipmentcraft_modlist");
    public StageFlag ChooseMod { get; } = new("tutorial_equipmentcraft_choosemod");

    protected override bool ContinuesElsewhere => true;
}

/// <summary>The part of the crafting tutorial in which the player adds the mod.</summary>
public sealed class WorkshopModInfoWindowTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IModInfoState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft)
{
    public StageFlag ModInfo { get; } = new("tutorial_equipmentcraft_modinfo");

    protected override bool ContinuesElsewhere => true;
}

/// <summary>The end of the crafting tutorial. It starts when the animation shows the new item.</summary>
public sealed class WorkshopCraftResultWindowTutorialViewModel : TutorialProviderViewModel<ICraftResultState>
{
    private readonly ICraftResultWindowViewModel window;

    public WorkshopCraftResultWindowTutorialViewModel(
        ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, ICraftResultWindowViewModel window)
        : base(tutorials, windows, TutorialEnum.tutorial_equipmentcraft)
    {
        this.window = window;
        BindWithoutArgument(window.IsRevealed, Retry, invokeOnStart: false);
    }

    public StageFlag End { get; } = new("tutorial_equipmentcraft_end");

    protected override bool CanStart => window.IsRevealed.Value;
}

/// <summary>The short version of the tutorial about crafting equipment. The player's test group determines which version appears.</summary>
public sealed class EquipmentCraftTutorialSecondViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IEquipmentCraftState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft_2)
{
    public StageFlag Intro { get; } = new("tutorial_equipmentcraft_intro_2");
    public StageFlag Rarity { get; } = new("tutorial_equipmentcraft_rarity_2");
    public StageFlag Mods { get; } = new("tutorial_equipmentcraft_mods_2");
    public StageFlag ModEffect { get; } = new("tutorial_equipmentcraft_modeffect_2");
    public StageFlag Resources { get; } = new("tutorial_equipmentcraft_resourses_2");
    public StageFlag Create { get; } = new("tutorial_equipmentcraft_create_2");

    protected override bool ContinuesElsewhere => true;
}

/// <summary>
/// The part of the short crafting tutorial in which the player selects a mod. It never appears, because TutorialStages.csv does not contain
/// its stage.
/// </summary>
public sealed class ModSelectWindowTutorialSecondViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IModSelectState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft_2)
{
    public StageFlag ChooseMod { get; } = new(4);

    protected override bool ContinuesElsewhere => true;
}

/// <summary>
/// The part of the short crafting tutorial in which the player adds the mod. It never appears, because TutorialStages.csv does not contain
/// its stage.
/// </summary>
public sealed class ModInfoWindowTutorialSecondViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IModInfoWindowModel window)
    : TutorialProviderViewModel<IModInfoState>(tutorials, windows, TutorialEnum.tutorial_equipmentcraft_2)
{
    public StageFlag ModInfo { get; } = new(5);

    protected override bool ContinuesElsewhere => true;

    public void TutorialClickAction()
    {
        if (window.Item.Value is not null) window.DoAction();
        else window.TutorBackToEquipmentCraft();
        NextStage();
    }
}

using System.Numerics;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>
/// The first tutorial on the map for an A/B test group. The player sees a large part of the map, drives to a monster and learns about fuel
/// and the quest.
/// </summary>
public sealed class MapTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_map)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag ShowScale { get; } = new(2);
    public StageFlag FirstStep { get; } = new(3);
    public StageFlag StartMoving { get; } = new(4);
    public StageFlag FuelEconomy { get; } = new(5);
    public StageFlag Quest { get; } = new(6);
    public StageFlag Ending { get; } = new(7);

    /// <summary>Whether the tutorial is not running. While it runs, the map ignores the player's input.</summary>
    public bool TutorialIsEnded => CurrentStage is null;
}

/// <summary>The default tutorial on the first large map. It explains fuel and the quest objective, and the player moves the map.</summary>
public sealed class MapTutorial2SecondViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IMapViewModelInternal controls, IMapModel map)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_2_map_second)
{
    internal static readonly Int2 FirstQuestCell = new(11, 25);

    public StageFlag Stage1 { get; } = new("tutorial_map_2_second_1");
    public StageFlag Stage2 { get; } = new("tutorial_map_2_second_2");
    public StageFlag Stage3 { get; } = new("tutorial_map_2_second_3");
    public StageFlag Stage4 { get; } = new("tutorial_map_2_second_4");
    public StageFlag LookAround { get; } = new("tutorial_map_2_second_5");

    public Vector2 QuestCellPosition => map.CurrentLocation.Value!.DrawParams.PositionOf(FirstQuestCell);

    public void HandleStage4Click()
    {
        controls.CameraControlEnabled = true;
        NextStage();
    }

    protected override void SetInteractive(bool value)
    {
        if (map.CurrentLocation.Value?.Key == "location_greatplains") base.SetInteractive(value);
    }

    protected override void OnStageChanged()
    {
        if (Stage4) controls.CameraControlEnabled = false;
    }
}

/// <summary>The tutorial on the first large map for an A/B test group. It does not explain fuel.</summary>
public sealed class MapTutorialAlternative2ViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IMapViewModelInternal controls, IMapModel map)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_map_second)
{
    public StageFlag Intro { get; } = new(1);
    public StageFlag Quest { get; } = new(2);
    public StageFlag QuestInteractive { get; } = new(3);
    public StageFlag LookAround { get; } = new(4);

    public Vector2 QuestCellPosition => map.CurrentLocation.Value!.DrawParams.PositionOf(MapTutorial2SecondViewModel.FirstQuestCell);

    // The first map tutorial locks the map, but in this tutorial the player must move the map. Therefore, this tutorial starts only after
    // the first one is completed.
    protected override bool CanStart => !IsNotCompleted(TutorialEnum.tutorial_map);

    public void MapControlsEnable(bool enable) => controls.CameraControlEnabled = enable;

    protected override void SetInteractive(bool value)
    {
        if (map.CurrentLocation.Value?.Key == "location_greatplains") base.SetInteractive(value);
    }

    /// <summary>Skips the stage about the first quest if its marker has disappeared, which happens after a victory there.</summary>
    protected override bool Skips(TutorialStage stage) =>
        QuestInteractive.IsFor(stage)
        && map.CurrentLocation.Value!.QuestChipDatas.All(chip => chip.Position != MapTutorial2SecondViewModel.FirstQuestCell);
}

/// <summary>
/// The tutorial about fuel. It starts after the tutorials about the first drives. Its stage about moving the map never appears, because
/// TutorialStages.csv does not contain it.
/// </summary>
public sealed class MapMoveTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IMapViewModelInternal controls)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_map_third)
{
    /// <summary>
    /// The tutorials that must be completed before this one and the one about the camp start. Otherwise, two tutorials could run at the
    /// same time, and one could unlock the map while the other needs it locked.
    /// </summary>
    internal static readonly TutorialEnum[] FirstDrives =
        [TutorialEnum.tutorial_map, TutorialEnum.tutorial_map_second, TutorialEnum.tutorial_2_map_second];

    public StageFlag Fuel { get; } = new(1);
    public StageFlag CameraMove { get; } = new(2);

    protected override bool CanStart => TutorialModel.IsMapTutorial3 && !FirstDrives.Any(IsNotCompleted);

    public void EnableCameraControll(bool enable) => controls.CameraControlEnabled = enable;
}

/// <summary>
/// The tutorial about the camp. It starts when a hero needs healing, the player has a medkit, and no tutorial about driving or fuel is due.
/// It does not start at the location of the first drive.
/// </summary>
public sealed class CampingTutorialViewModel(
    ITutorialModel tutorials, IReadOnlyNestedStateMachine windows, IMapViewModel screen, IMapModel map, IWarehouseModel warehouse)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_camping)
{
    private const decimal LowHealth = 0.6m;

    public StageFlag Camp { get; } = new(1);

    protected override bool CanStart =>
        screen.Heroes.Any(hero => hero.CurrentHealth.Value < hero.MaxHealth * LowHealth)
        && warehouse.Peek(map.RecreateRequiredItemKey) > 0
        && map.CurrentLocation.Value?.Key != map.TutorialLocationKey && !MapMoveTutorialViewModel.FirstDrives.Any(IsNotCompleted)
        && !(TutorialModel.IsMapTutorial3 && IsNotCompleted(TutorialEnum.tutorial_map_third));
}

/// <summary>The tutorial that explains the three ways to continue with an empty tank.</summary>
public sealed class MapOutOfFuelPopupTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<IOutOfFuelState>(tutorials, windows, TutorialEnum.tutorial_evac)
{
    public StageFlag Intro { get; } = new("tutorial_evac_intro");
    public StageFlag OptionBrew { get; } = new("tutorial_evac_option_brew");
    public StageFlag OptionHeli { get; } = new("tutorial_evac_option_heli");
    public StageFlag OptionWalk { get; } = new("tutorial_evac_option_walk");
}

/// <summary>The tutorial about loading the loot of a battle into the trunk.</summary>
public sealed class LootSyncTutorialViewModel(ITutorialModel tutorials, IReadOnlyNestedStateMachine windows)
    : TutorialProviderViewModel<ILootSyncState>(tutorials, windows, TutorialEnum.tutorial_encounter)
{
    public StageFlag Start { get; } = new(1);
    public StageFlag End { get; } = new(2);
    public StageFlag Trunk { get; } = new(3);
}

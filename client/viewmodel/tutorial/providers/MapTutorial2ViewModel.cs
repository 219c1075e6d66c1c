using System.Numerics;
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>The tutorial for the first drive. It leads the player to a cell. Then he drives freely until he meets the enemy.</summary>
public sealed class MapTutorial2ViewModel(
    ITutorialModel tutorials,
    IReadOnlyNestedStateMachine windows,
    IMapViewModel screen,
    IMapViewModelInternal controls,
    IMapModel map,
    IBattleModel battle)
    : TutorialProviderViewModel<IStayOnMapState>(tutorials, windows, TutorialEnum.tutorial_2_map)
{
    private static readonly Int2 InitialCell = new(5, 3);
    private static readonly Int2 IntroCell = new(4, 6);
    private static readonly Int2 EnemyCell = new(5, 8);

    private bool awaitingBattlePassed;

    public StageFlag Intro1 { get; } = new("tutorial_2_map_intro_1");
    public StageFlag Intro2 { get; } = new("tutorial_2_map_intro_2");
    public StageFlag Intro3 { get; } = new("tutorial_2_map_intro_3");
    public StageFlag Enemy1 { get; } = new("tutorial_2_map_enemy_1");
    public StageFlag Enemy2 { get; } = new("tutorial_2_map_enemy_2");
    public StageFlag Enemy3 { get; } = new("tutorial_2_map_enemy_3");

    public Vector2 IntroCellPosition => Location.DrawParams.PositionOf(IntroCell);

    public Vector2 EnemyCellPosition => Location.DrawParams.PositionOf(EnemyCell);

    /// <summary>The position of the exit. Null after the car has reached it, because the quest then removes it from the map.</summary>
    public Vector2? ExitCellPosition => Location.QuestChipDatas is [var exit, ..] ? Location.DrawParams.PositionOf(exit.Position) : null;

    public Vector2 CellSize => MapGridHelper.CellSize;

    protected override bool CanStart => !awaitingBattlePassed;

    private ILocationModel Location => map.CurrentLocation.Value!;

    [Inject]
    public void Initialize()
    {
        BindWithoutArgument(battle.BattleStarted, ContinueInBattle);
        TutorialModel.OnInfosSetted += StopWaiting;
        OnUnbind(() => TutorialModel.OnInfosSetted -= StopWaiting);

        // If the connection is lost or another player logs in, stop waiting for the battle, because it may never start.
        void StopWaiting() => awaitingBattlePassed = false;
    }

    /// <summary>
    /// Handles a click on the cell to which the tutorial points. The first click shows the path and starts the next stage. The second click
    /// starts the car, and the stage ends when the car arrives.
    /// </summary>
    public void HandleIntroCellClick()
    {
        bool startsNextStage = Intro2;
        Tap(IntroCell);
        if (startsNextStage) NextStage();
    }

    public void HandleEnemy1Click()
    {
        controls.CarControlEnabled = controls.CameraControlEnabled = awaitingBattlePassed = true;
        SetInteractive(false);
        ContinueInBattle();
    }

    public void HandleEnemy3Click()
    {
        controls.CameraControlEnabled = true;
        NextStage();
    }

    protected override void SetInteractive(bool value)
    {
        if (map.CurrentLocation.Value?.Key == map.TutorialLocationKey) base.SetInteractive(value);
    }

    /// <summary>
    /// Skips a stage whose goal the player has already reached, such as the arrival at the cell. The enemy may already be defeated if the
    /// player has quit the game in between, because the progress of the tutorial is saved only at its end.
    /// </summary>
    protected override bool Skips(TutorialStage stage) =>
        (!Enemy3.IsFor(stage) && Location.MonsterChipDatas.Count == 0)
        || (Intro3.IsFor(stage) && Location.CarPositionInMatrix.Value == IntroCell)
        || (Enemy3.IsFor(stage) && Location.QuestChipDatas.Count == 0);

    protected override void OnStageChanged()
    {
        if (!IsInteractive.Value || CurrentStage is null || Enemy2) return;

        controls.CameraControlEnabled = false;
        if (Intro1 || Enemy3) controls.CarControlEnabled = Enemy3;
        if (!Intro1 || Location.CarPositionInMatrix.Value == InitialCell) return;

        Tap(InitialCell);
        Tap(InitialCell);
    }

    private void Tap(Int2 cell)
    {
        controls.CarControlEnabled = true;
        screen.HandleSingleTouch(cell);
        controls.CarControlEnabled = false;
    }

    private void ContinueInBattle()
    {
        if (!awaitingBattlePassed || !battle.BattleStarted.Value) return;

        awaitingBattlePassed = false;
        NextStage();
        SetInteractive(IsInteractive.Value);
    }
}

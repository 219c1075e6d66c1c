using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Map;

// This part drives the car. The client reports the whole path when a drive starts, and the number of steps whenever the car stops.
public sealed partial class MapModel
{
    private IQuestManager questManager = null!;
    private bool isUnderWay;

    // The cell that the player has tapped for the preview. After a tap on a wall, the path may lead to a random free cell nearby. Therefore
    // a second tap on the same cell starts the drive, too, and not only a tap on the end of the path.
    private Int2 pressedCell;

    public event Action<MapAnimationType, Int2>? InteractionFX;
    public event Action<Int2>? SkullSighted;

    public ModelItem<bool> MovementStopped { get; } = new(true);
    public ModelItem<bool> InputEnable { get; } = new(false);
    public bool DiscardPath { get; set; }
    public bool RecallChipChecked { get; set; }
    public bool QuestChipChecked { get; set; }
    public bool EnoughFuelForMove => currentCarFuel.Value >= Location.MovementCost;

    IReadOnlyModelItem<bool> IMapModel.MovementStopped => MovementStopped;
    IReadOnlyModelItem<bool> IMapModel.InputEnable => InputEnable;

    public bool NotEnoughFuel() => !EnoughFuelForMove;

    public void HandleSingleTouch(Int2 cell)
    {
        if (!MovementStopped)
        {
            DiscardPath = true;
            return;
        }

        if (windows.CurrentState is not StayOnMapState) return;

        Int2? goal = Location.Preview is [.., var end] && cell == pressedCell
            ? end
            : PathFinding.CheckEndPoint(Location.DrawParams.PatencyMap, cell);
        if (goal == Location.CarCell && Location.IsCarOnChip) TriggerChipAgain();
        else if (goal is not null && Location.Preview is { } shown && shown[^1] == goal) StartDrive(shown);
        else if (goal is not null && Location.FindPathTo(goal.Value) is { } path)
        {
            pressedCell = cell;
            Location.ShowPreview(path);
            sounds.RaiseEvent(this, AllSounds.Play.Step);
        }
        else sounds.RaiseEvent(this, AllSounds.Play.Downtown.ButtonOnclickFail);
    }

    public void StepDone()
    {
        if (Location.PathDrawer.Value is not [_, ..] ahead)
        {
            throw new ArgumentOutOfRangeException(
                null,
                $"pathDrawer.Value.Count == 0, steps taken: {Location.StepsTaken}, "
                + $"player pos: {Location.CarCell}, discard path: {DiscardPath}");
        }

        if (NotEnoughFuel())
        {
            throw new InvalidOperationException(
                "You try subtract more fuel than you have in car! "
                + $"You have: {currentCarFuel}, try subtract: {Location.MovementCost}. Path count: {ahead.Count}");
        }

        RecallChipChecked = QuestChipChecked = false;
        AddFuel(-Location.MovementCost);
        Location.Step();
        CheckCell();
    }

    public void CheckCell()
    {
        if (currentLocation.Value is not { } location || windows.CurrentState is not OnMapState) return;

        InputEnable.Set(false);
        if (DiscardPath || !location.HasDriveAhead) location.DropPath();
        DiscardPath = false;

        bool hasArrived = !location.HasDriveAhead;
        if (QuestFightRequested) StartFight();
        else if (location.FindAttacker() is { } monster) MeetMonster(monster);
        else if (!RecallChipChecked && hasArrived && location.IsCarOnRecallChip) ReachRecallChip();
        else if (NotEnoughFuel()) RunOutOfFuel();
        else if (!QuestChipChecked && location.FindQuestChipUnderCar() is { } chip && (hasArrived || chip.Impassible)) ReachQuestChip(chip);
        else if (hasArrived) EndDrive();
        else if (location.FindNewSkullAhead() is { } skull) StopFor(skull);
        else DriveOn();
    }

    public void Interrupt()
    {
        Stop();
        ReportSteps();
    }

    /// <summary>
    /// Reports the steps of an unfinished drive when the game is closed, so that the car stays where the player last saw it.
    /// </summary>
    private void ReportUnfinishedDrive()
    {
        if (windows.CurrentState is not MoveOnMapState || Location.StepsTaken == 0) return;

        ReportSteps();
        stage.MainThread.WaitFor(client.WaitForServerAsync(), longest: TimeSpan.FromSeconds(2));
    }

    /// <summary>
    /// Triggers the event on the car's cell again. Without this, a player who has declined a dialogue or the way home would have to drive
    /// away and back.
    /// </summary>
    private void TriggerChipAgain()
    {
        RecallChipChecked = QuestChipChecked = false;
        CheckCell();
    }

    private void StartDrive(IReadOnlyList<Int2> path)
    {
        // Without fuel for the first step, the view would not move the car, and the drive would never end.
        if (NotEnoughFuel())
        {
            RunOutOfFuel();
            return;
        }

        DiscardPath = false;
        client.Session.StartMovingOnMap(path);
        Location.Drive();
        PullAway();
        windows.Event(StayOnMapState.StartMove);
    }

    private void DriveOn()
    {
        if (Location.PathAfterBattle is not null)
        {
            if (windows.CurrentState is StayOnMapState) windows.Event(StayOnMapState.StartMove);
            MovementStopped.Set(false);
            Location.Drive();
            PullAway();
        }

        InputEnable.Set(true);
    }

    private void EndDrive()
    {
        ReportSteps();
        Location.Park();

        // This method is also called when a window closes while the car is standing. The sound of the brakes must not be played then.
        if (isUnderWay) sounds.RaiseEvent(this, AllSounds.Play.Car.ExpeditionBrake);
        Idle();
        windows.Event(MoveOnMapState.PathEnded, requireTransition: false);
        InputEnable.Set(true);
    }

    /// <summary>
    /// Stops the car because of a strong squad beside its path. The rest of the path becomes a preview, which the player may confirm.
    /// </summary>
    private void StopFor(MonsterChipData skull)
    {
        Location.ShowPreview(Location.PathDrawer.Value!);
        EndDrive();
        SkullSighted?.Invoke(skull.Position);
    }

    private void ReachRecallChip()
    {
        bool isTutorial = Location.Key == TutorialLocationKey;
        RecallChipChecked = true;
        ReportSteps(); // saves the car's position, because the player may quit the game while the dialogue is open
        Location.Park();
        InteractionFX?.Invoke(MapAnimationType.Recall, Location.CarCell);
        windows.Event(isTutorial ? OnMapState.ForceRecall : OnMapState.RecallDialogue);
        SwitchEngineOff(AllSounds.Play.Car.ExpeditionStop);
    }

    private void RunOutOfFuel()
    {
        ReportSteps();
        Location.DropPath();
        Location.Park();
        windows.Event(OnMapState.NotEnoughFuel);
        SwitchEngineOff(AllSounds.Play.Car.ExpeditionBrake);
    }

    private void ReachQuestChip(QuestChipData chip)
    {
        QuestChipChecked = true;
        Stop();
        GetBattleBackgroundKey(); // chooses the background now, because the quest may remove its person or object before the dialogue
        questManager.SetInteractiveReached(chip.Key, Location.TakeSteps());
        SwitchEngineOff(AllSounds.Play.Car.ExpeditionStop);
    }

    private void Stop()
    {
        MovementStopped.Set(true);
        Location.Park();
        if (isUnderWay) Idle();
    }

    private void ReportSteps()
    {
        if (Location.StepsTaken > 0) client.Session.StopMovingOnMap(Location.TakeSteps());
    }

    private void PullAway()
    {
        isUnderWay = true;
        sounds.RaiseEvent(this, AllSounds.Play.Car.ExpeditionRevs);
        sounds.RaiseEvent(this, AllSounds.Play.CarLoop.ExpeditionDrive);
    }

    private void Idle()
    {
        isUnderWay = false;
        sounds.RaiseEvent(this, AllSounds.Play.CarLoop.ExpeditionIdle);
    }

    private void SwitchEngineOff(string lastSound)
    {
        isUnderWay = false;
        sounds.RaiseEvent(this, lastSound);
        sounds.RaiseEvent(this, AllSounds.Stop.CarLoop);
    }
}

using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>Shows the turn order as a row of portraits. After each turn, the battle waits until the portraits have moved.</summary>
public sealed class PortraitsQueueView : DefaultView
{
    private const float RestAfterBlow = 0.5f;
    private const float ExitPosition = -200;

    private readonly PortraitStrip strip = new();

    private PortraitQueueItemView cellTemplate = null!;
    private SceneObject headFrame = null!;
    private RectTransform portraits = null!;

    /// <summary>Cells that are still visible, but no longer belong to the turn order.</summary>
    private List<QueueCell> leaving = [];

    private IStepQueueViewModel queue = null!;
    private IBattleViewModel battle = null!;
    private ICombatSpeedModel combatSpeed = null!;
    private ILoadingViewModel loading = null!;

    /// <summary>The area that contains the portraits, but not the button for the speed.</summary>
    public RectTransform Portraits => portraits;

    private float StepDuration => combatSpeed.IsSpeedUp.Value ? 0.3f : 0.7f;

    [Inject]
    public void Initialize(
        IStepQueueViewModel queue, IBattleViewModel battle, ICombatSpeedModel combatSpeed, ILoadingViewModel loading)
    {
        base.Initialize(queue);
        this.queue = queue;
        this.battle = battle;
        this.combatSpeed = combatSpeed;
        this.loading = loading;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        strip.Init(cellTemplate);
        Bind(queue.FirstUpdateView, UpdateView, cached: false);
        Bind(queue.UpdateView, UpdateView, cached: false, invokeOnStart: false);
        BindWithoutArgument(queue.CurrentActiveCreature, ReplacePointer, cached: false, invokeOnStart: false);
        BindWithoutArgument(queue.PointerVisibility, ReplacePointer, invokeOnStart: false);
        BindWithoutArgument(queue.PointerPositionInQueue, ReplacePointer, invokeOnStart: false);

        battle.OnCreatureBlink += Ping;
        OnUnbind(() => battle.OnCreatureBlink -= Ping);
    }

    /// <summary>Animates the change from the current turn order to the next one. Cancels an unfinished animation.</summary>
    private void UpdateView(IReadOnlyList<IQueueCreatureModel>? turns)
    {
        RemoveLeavingCells();
        headFrame.SetActive(turns is not null);
        if (turns is null)
        {
            Path = null;
            strip.Drop(strip.Cells);
            strip.Cells = [];
            return;
        }

        List<QueueCell> old = [.. strip.Turns];
        QueueCell[] enrageCells = [.. strip.EnrageCells];
        List<QueueCell> pointers = strip.Cells.FindAll(cell => cell.IsPointer);

        // The cell of the creature that had the last turn. It is null before the first turn.
        QueueCell? acted = old.FirstOrDefault(cell => cell.Index == 0);
        if (acted is not null) old.Remove(acted);
        QueueCell[] dead = [.. old.Where(cell => queue.DeadCreatures.Contains(cell.Turn))];

        List<QueueCell> next = [.. turns.Select((turn, index) => CellFor(turn, index, old))];
        strip.Cells = [.. acted is null ? next : next.Prepend(acted), .. enrageCells];
        leaving = [.. old, .. pointers];
        bool isOneSided = turns.Select(turn => turn.CurrentCreature is IFightHeroCreatureModel).Distinct().Count() < 2;
        PlayTurn(acted, dead, isDecided: acted is not null && isOneSided);
    }

    /// <param name="acted">The cell of the creature that had the last turn.</param>
    /// <param name="dead">The cells of creatures that have died.</param>
    /// <param name="isDecided">Whether one side has won, so that the next turns no longer matter.</param>
    private void PlayTurn(QueueCell? acted, QueueCell[] dead, bool isDecided)
    {
        // Wait until the loading screen fades. Otherwise, on a slow computer, the first turn would begin behind it and before the enemies
        // have entered.
        Path = new ContinuesPath().Add(() => loading.HidesPlace.Value ? Statuses.Wait : Statuses.NextImmediately);
        Wait(() => RestAfterBlow);
        if (dead.Length > 0 || isDecided) Step(() => Array.ForEach(dead, cell => cell.View.AnimateDeath(StepDuration)));
        if (!isDecided)
        {
            Step(() => Settle(acted));
            Step(() => MoveUp(acted));
        }

        Do(RemoveLeavingCells);
        Do(battle.QueueUpdateIsOver);

        void Step(Action begin)
        {
            Do(begin);
            Wait(() => StepDuration);
        }

        // Adds a step that continues immediately. Otherwise, each step would delay the battle by one frame.
        void Do(Action action) => Path.Add(_ =>
        {
            action();
            return Statuses.NextImmediately;
        });

        void Wait(Func<float> duration) => Path.Add(path => path.DeltaF < duration() ? Statuses.Wait : Statuses.NextImmediately);
    }

    /// <summary>
    /// Returns the cell for a turn. The turn order contains several turns of each creature, so the creature's old cells are reused in their
    /// order. The cell of the turn that has just ended is not reused.
    /// </summary>
    private QueueCell CellFor(IQueueCreatureModel turn, int index, List<QueueCell> old)
    {
        QueueCell? cell = old.Find(each => each.IsOf(turn.CurrentCreature));
        if (cell is not null)
        {
            old.Remove(cell);
            cell.View.QueueCreature = turn;
        }
        else
        {
            cell = new QueueCell(strip.TakePortrait());
            cell.View.Init(turn, battle.CreatureClick, isPointer: false);
        }

        cell.OriginIndex = index;
        return cell;
    }

    /// <summary>
    /// Moves all cells to the positions that their creatures' action points determine. The creature that has just acted remains first.
    /// </summary>
    private void Settle(QueueCell? acted)
    {
        strip.Drop(leaving.Where(cell => !cell.IsPointer));
        leaving.RemoveAll(cell => !cell.IsPointer);
        acted?.OwnScore = decimal.MaxValue;
        strip.UpdateEnrageCells(battle.EnrageContainer);
        strip.Sort();
        strip.Place(StepDuration, isMoveOnly: false);
    }

    /// <summary>Removes the cell of the creature that has acted, so that the next one becomes the first.</summary>
    private void MoveUp(QueueCell? acted)
    {
        RemoveLeavingCells();
        if (acted is not null)
        {
            strip.Cells.Remove(acted);
            leaving.Add(acted);
            acted.View.SetNewPos(ExitPosition, StepDuration, isJump: false, isFirst: true);
        }

        foreach (QueueCell cell in strip.Cells)
        {
            cell.View.Convert(isPointer: false);
            cell.OwnScore = null;
            cell.Pointer = null;
        }

        strip.SortEnrageCells(battle.EnrageContainer);
        strip.Sort();
        strip.Place(StepDuration, isMoveOnly: true);
    }

    /// <summary>Shows the position in the turn order that the active creature will have after using the selected skill.</summary>
    private void ReplacePointer()
    {
        foreach (QueueCell cell in strip.Turns) cell.View.Convert(isPointer: false);
        if (!queue.PointerVisibility.Value || queue.CurrentActiveCreature.Value is not { } active) return;

        QueueCell? pointer = strip.Cells.Find(cell => cell.IsPointer);
        if (pointer is null)
        {
            pointer = new QueueCell(strip.TakePortrait()) { IsPointer = true };
            strip.Cells.Add(pointer);
        }

        pointer.View.Init(active, battle.CreatureClick, isPointer: true);
        pointer.OwnScore = queue.PointerPositionInQueue.Value;
        foreach (QueueCell cell in strip.Cells) cell.Pointer = null;
        strip.Sort();

        int index = strip.Cells.IndexOf(pointer);
        QueueCell? neighbour = new[] { strip.Cells.ElementAtOrDefault(index - 1), strip.Cells.ElementAtOrDefault(index + 1) }
            .FirstOrDefault(cell => cell?.IsOf(active.CurrentCreature) == true);
        if (neighbour is not null)
        {
            // The creature already has a cell next to this position, so mark that cell instead of adding another one.
            strip.Cells.Remove(pointer);
            strip.Drop([pointer]);
            neighbour.View.Convert(isPointer: true);
        }
        else
        {
            strip.Turns.FirstOrDefault(cell => cell.IsOf(active.CurrentCreature) && cell.Turn!.LoopIndex == 1)?.Pointer = pointer;
        }

        strip.Place(duration: 0, isMoveOnly: true);
    }

    private void Ping(ICreature creature)
    {
        foreach (QueueCell cell in strip.Cells)
        {
            if (cell.Turn?.CurrentCreature.CreatureModel == creature) cell.View.Ping();
            else cell.View.StopBlink();
        }
    }

    private void RemoveLeavingCells()
    {
        strip.Drop(leaving);
        leaving = [];
    }
}

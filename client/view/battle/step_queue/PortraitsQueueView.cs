using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>Shows who comes next. After each turn the battle waits until the strip has come to rest.</summary>
public sealed class PortraitsQueueView : DefaultView
{
    private const float RestAfterBlow = 0.5f;
    private const float ExitPosition = -200;

    private readonly PortraitStrip strip = new();

    private PortraitQueueItemView cellTemplate = null!;
    private SceneObject headFrame = null!;

    /// <summary>Still to be seen, but in no place of the strip any more.</summary>
    private List<QueueCell> leaving = [];

    private IStepQueueViewModel queue = null!;
    private IBattleViewModel battle = null!;
    private ICombatSpeedModel combatSpeed = null!;
    private ILoadingViewModel loading = null!;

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

    /// <summary>Plays the way from the strip as it is to the next turns. A newer order cuts an unfinished one short.</summary>
    private void UpdateView(IReadOnlyList<IQueueCreatureModel>? turns)
    {
        DropLeaving();
        headFrame.SetActive(turns is not null);
        if (turns is null)
        {
            Path = null;
            strip.Drop(strip.Cells);
            strip.Cells = [];
            return;
        }

        List<QueueCell> old = [.. strip.Turns];
        QueueCell[] outbursts = [.. strip.Outbursts];
        List<QueueCell> pointers = strip.Cells.FindAll(cell => cell.IsPointer);

        // Before the first turn nobody has acted.
        QueueCell? acted = old.FirstOrDefault(cell => cell.Index == 0);
        if (acted is not null) old.Remove(acted);
        QueueCell[] dead = [.. old.Where(cell => queue.DeadCreatures.Contains(cell.Turn))];

        List<QueueCell> next = [.. turns.Select((turn, place) => CellFor(turn, place, old))];
        strip.Cells = [.. acted is null ? next : next.Prepend(acted), .. outbursts];
        leaving = [.. old, .. pointers];
        bool isOneSided = turns.Select(turn => turn.CurrentCreature is IFightHeroCreatureModel).Distinct().Count() < 2;
        PlayTurn(acted, dead, isDecided: acted is not null && isOneSided);
    }

    /// <param name="acted">Whoever had the last turn.</param>
    /// <param name="dead">The turns that nobody will take any more.</param>
    /// <param name="isDecided">One side has fallen, so nobody waits to see who comes next.</param>
    private void PlayTurn(QueueCell? acted, QueueCell[] dead, bool isDecided)
    {
        // On a slow machine the first turn would begin behind the loading picture, and before the enemies have come.
        Path = new ContinuesPath().Add(() => loading.HidesPlace.Value ? Statuses.Wait : Statuses.NextImmediately);
        Wait(() => RestAfterBlow);
        if (dead.Length > 0 || isDecided) Step(() => Array.ForEach(dead, cell => cell.View.AnimateDeath(StepDuration)));
        if (!isDecided)
        {
            Step(() => Settle(acted));
            Step(() => MoveUp(acted));
        }

        Do(DropLeaving);
        Do(battle.QueueUpdateIsOver);

        void Step(Action begin)
        {
            Do(begin);
            Wait(() => StepDuration);
        }

        // At once, or each step would cost the battle a frame.
        void Do(Action action) => Path.Add(_ =>
        {
            action();
            return Statuses.NextImmediately;
        });

        void Wait(Func<float> duration) => Path.Add(path => path.DeltaF < duration() ? Statuses.Wait : Statuses.NextImmediately);
    }

    /// <summary>
    /// The four turns of a creature take its old portraits in their order; only the one that has acted is not used again.
    /// </summary>
    private QueueCell CellFor(IQueueCreatureModel turn, int place, List<QueueCell> old)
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

        cell.OriginIndex = place;
        return cell;
    }

    /// <summary>Everybody goes where his action points have brought him, behind the one who has just acted.</summary>
    private void Settle(QueueCell? acted)
    {
        strip.Drop(leaving.Where(cell => !cell.IsPointer));
        leaving.RemoveAll(cell => !cell.IsPointer);
        acted?.OwnScore = decimal.MaxValue;
        strip.CountOutbursts(battle.EnrageContainer);
        strip.Sort();
        strip.Place(StepDuration, isMoveOnly: false);
    }

    /// <summary>The one who has acted leaves, and the next one comes first.</summary>
    private void MoveUp(QueueCell? acted)
    {
        DropLeaving();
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

        strip.RankOutbursts(battle.EnrageContainer);
        strip.Sort();
        strip.Place(StepDuration, isMoveOnly: true);
    }

    /// <summary>Shows where the creature will stand when it has paid for the chosen skill.</summary>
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

        int place = strip.Cells.IndexOf(pointer);
        QueueCell? neighbour = new[] { strip.Cells.ElementAtOrDefault(place - 1), strip.Cells.ElementAtOrDefault(place + 1) }
            .FirstOrDefault(cell => cell?.IsOf(active.CurrentCreature) == true);
        if (neighbour is not null)
        {
            // One portrait says it as well as two.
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

    private void DropLeaving()
    {
        strip.Drop(leaving);
        leaving = [];
    }
}

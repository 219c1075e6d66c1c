using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using ICreature = Brassfold.Cinderlot.Model.Creatures.Hero.ICreature;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>Shows who comes next. After each turn the battle waits until the strip has come to rest.</summary>
public sealed class PortraitsQueueView : DefaultView
{
    private const int PreparedPortraits = 20;
    private const float RestAfterBlow = 0.5f;
    private const float Overlap = 30;
    private const float ExitPosition = -200;

    /// <summary>The head is larger, and so takes this much more of its width.</summary>
    private const float HeadShare = 0.2f;

    private readonly ViewObjectPool<PortraitQueueItemView> pool = new();

    private PortraitQueueItemView cellTemplate = null!;
    private SceneObject headFrame = null!;
    private List<QueueCell> cells = [];

    /// <summary>Still to be seen, but in no place of the strip any more.</summary>
    private List<QueueCell> leaving = [];

    private IStepQueueViewModel queue = null!;
    private IBattleViewModel battle = null!;
    private ICombatSpeedModel combatSpeed = null!;

    private float StepDuration => combatSpeed.IsSpeedUp.Value ? 0.3f : 0.7f;

    private IEnumerable<QueueCell> Turns => cells.Where(cell => cell is { Turn: not null, IsPointer: false });

    [Inject]
    public void Initialize(IStepQueueViewModel queue, IBattleViewModel battle, ICombatSpeedModel combatSpeed)
    {
        base.Initialize(queue);
        this.queue = queue;
        this.battle = battle;
        this.combatSpeed = combatSpeed;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        pool.Init(cellTemplate, cellTemplate.Transform.Parent!, PreparedPortraits);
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
            (leaving, cells) = (cells, []);
            DropLeaving();
            return;
        }

        List<QueueCell> old = [.. Turns];
        List<QueueCell> outbursts = cells.FindAll(cell => cell.Enrage is not null);
        List<QueueCell> pointers = cells.FindAll(cell => cell.IsPointer);

        // Before the first turn nobody has acted.
        QueueCell? acted = old.FirstOrDefault(cell => cell.Index == 0);
        if (acted is not null) old.Remove(acted);
        QueueCell[] dead = [.. old.Where(cell => queue.DeadCreatures.Contains(cell.Turn))];

        List<QueueCell> next = [.. turns.Select((turn, place) => CellFor(turn, place, old))];
        cells = [.. acted is null ? next : next.Prepend(acted), .. outbursts];
        leaving = [.. old, .. pointers];
        PlayTurn(acted, dead);
    }

    private void PlayTurn(QueueCell? acted, QueueCell[] dead)
    {
        Path = new ContinuesPath();
        Wait(() => RestAfterBlow);
        if (dead.Length > 0) Step(() => Array.ForEach(dead, cell => cell.View.AnimateDeath(StepDuration)));
        Step(() => Settle(acted));
        Step(() => MoveUp(acted));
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
            cell = new QueueCell(TakePortrait());
            cell.View.Init(turn, battle.CreatureClick, isPointer: false);
        }

        cell.OriginIndex = place;
        return cell;
    }

    /// <summary>Everybody goes where his action points have brought him, behind the one who has just acted.</summary>
    private void Settle(QueueCell? acted)
    {
        Drop(leaving.Where(cell => !cell.IsPointer));
        leaving.RemoveAll(cell => !cell.IsPointer);
        acted?.OwnScore = decimal.MaxValue;
        CountOutbursts();
        Sort();
        Place(isMoveOnly: false);
    }

    /// <summary>The one who has acted leaves, and the next one comes first.</summary>
    private void MoveUp(QueueCell? acted)
    {
        DropLeaving();
        if (acted is not null)
        {
            cells.Remove(acted);
            leaving.Add(acted);
            acted.View.SetNewPos(ExitPosition, StepDuration, isJump: false, isFirst: true);
        }

        foreach (QueueCell cell in cells)
        {
            cell.View.Convert(isPointer: false);
            cell.OwnScore = null;
            cell.Pointer = null;
        }

        PlaceOutbursts();
        Sort();
        Place(isMoveOnly: true);
    }

    /// <summary>Shows where the creature will stand when it has paid for the chosen skill.</summary>
    private void ReplacePointer()
    {
        foreach (QueueCell cell in Turns) cell.View.Convert(isPointer: false);
        if (!queue.PointerVisibility.Value || queue.CurrentActiveCreature.Value is not { } active) return;

        QueueCell? pointer = cells.Find(cell => cell.IsPointer);
        if (pointer is null)
        {
            pointer = new QueueCell(TakePortrait()) { IsPointer = true };
            cells.Add(pointer);
        }

        pointer.View.Init(active, battle.CreatureClick, isPointer: true);
        pointer.OwnScore = queue.PointerPositionInQueue.Value;
        foreach (QueueCell cell in cells) cell.Pointer = null;
        Sort();

        int place = cells.IndexOf(pointer);
        QueueCell? neighbour = new[] { cells.ElementAtOrDefault(place - 1), cells.ElementAtOrDefault(place + 1) }
            .FirstOrDefault(cell => cell?.IsOf(active.CurrentCreature) == true);
        if (neighbour is not null)
        {
            // One portrait says it as well as two.
            cells.Remove(pointer);
            Drop([pointer]);
            neighbour.View.Convert(isPointer: true);
        }
        else
        {
            Turns.FirstOrDefault(cell => cell.IsOf(active.CurrentCreature) && cell.Turn!.LoopIndex == 1)?.Pointer = pointer;
        }

        Place(isMoveOnly: true, instant: true);
    }

    /// <summary>One cell for each outburst that is still to come.</summary>
    private void CountOutbursts()
    {
        List<QueueCell> old = cells.FindAll(cell => cell.Enrage is not null);
        foreach (EnrageParams step in battle.EnrageContainer?.EnrageParams ?? [])
        {
            if (step.Treshold < battle.EnrageContainer!.SpendedAp || old.RemoveAll(cell => cell.Enrage == step) > 0) continue;

            var cell = new QueueCell(TakePortrait()) { Enrage = step };
            cell.View.Init(step);
            cells.Add(cell);
        }

        Drop(old);
        cells.RemoveAll(old.Contains);
    }

    /// <summary>An outburst stands behind the turn that will spend the last action points before it.</summary>
    private void PlaceOutbursts()
    {
        foreach (QueueCell outburst in cells.Where(cell => cell.Enrage is not null))
            outburst.OwnScore = FindTurnThatSpends(outburst.Enrage!.Treshold)?.Score;
    }

    private QueueCell? FindTurnThatSpends(decimal points)
    {
        decimal spent = battle.EnrageContainer!.SpendedAp;
        foreach (QueueCell cell in Turns)
        {
            spent += cell.Turn!.MaxSkillCost;
            if (spent >= points) return cell;
        }

        return null;
    }

    private void Sort() => cells =
    [
        .. cells.OrderByDescending(cell => cell.Score)
            .ThenByDescending(cell => cell.IsPointer)
            .ThenBy(cell => cell.Enrage is not null)
            .ThenBy(cell => cell.OriginIndex),
    ];

    private void Place(bool isMoveOnly, bool instant = false)
    {
        float left = 0;
        float duration = instant ? 0 : StepDuration;
        for (int i = 0; i < cells.Count; i++)
        {
            QueueCell cell = cells[i];
            if (cell.Enrage is not null) cell.View.Transform.MoveFirst();
            else cell.View.Transform.MoveLast();

            bool isJump = i > 0 && !isMoveOnly && cell.Index != i && cell.Turn?.IsActionPointsChanged == true;
            cell.View.SetNewPos(left, duration, isJump, isFirst: i == 0);
            if (!instant) cell.Pointer?.View.SetNewPos(left, duration, isJump: false, isFirst: false);

            cell.Index = i;
            left += cell.View.Width * (i == 0 ? 1 + HeadShare : 1) - Overlap;
        }
    }

    private void Ping(ICreature creature)
    {
        foreach (QueueCell cell in cells)
        {
            if (cell.Turn?.CurrentCreature.CreatureModel == creature) cell.View.Ping();
            else cell.View.StopBlink();
        }
    }

    private PortraitQueueItemView TakePortrait()
    {
        PortraitQueueItemView portrait = pool.Get();
        portrait.Owner.SetActive(true);
        return portrait;
    }

    private void Drop(IEnumerable<QueueCell> unused)
    {
        foreach (QueueCell cell in unused)
        {
            cell.View.Owner.SetActive(false);
            pool.Return(cell.View);
        }
    }

    private void DropLeaving()
    {
        Drop(leaving);
        leaving = [];
    }
}

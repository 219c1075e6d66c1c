using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>
/// The portraits in the turn order. They show turns, the coming enrages, from which all healing is weaker, and the position that the active
/// creature will have after using the selected skill.
/// </summary>
internal sealed class PortraitStrip
{
    private const int PreparedPortraits = 20;
    private const float Overlap = 30;

    /// <summary>The additional width of the first portrait, as a fraction of its normal width.</summary>
    private const float HeadShare = 0.2f;

    private readonly ViewObjectPool<PortraitQueueItemView> pool = new();

    public List<QueueCell> Cells { get; set; } = [];

    public IEnumerable<QueueCell> Turns => Cells.Where(cell => cell is { Turn: not null, IsPointer: false });

    public IEnumerable<QueueCell> EnrageCells => Cells.Where(cell => cell.Enrage is not null);

    public void Init(PortraitQueueItemView template) => pool.Init(template, template.Transform.Parent!, PreparedPortraits);

    public PortraitQueueItemView TakePortrait()
    {
        PortraitQueueItemView portrait = pool.Get();
        portrait.Owner.SetActive(true);
        return portrait;
    }

    /// <summary>Hides portraits and returns them to the pool.</summary>
    public void Drop(IEnumerable<QueueCell> unused)
    {
        foreach (QueueCell cell in unused)
        {
            cell.View.Owner.SetActive(false);
            pool.Return(cell.View);
        }
    }

    /// <summary>Creates a cell for each coming enrage, from which all healing is weaker, and removes the cells of past enrages.</summary>
    public void UpdateEnrageCells(IEnrageContainer? enrage)
    {
        List<QueueCell> old = [.. EnrageCells];
        foreach (EnrageParams step in enrage?.EnrageParams ?? [])
        {
            if (step.Treshold < enrage!.SpendedAp || old.RemoveAll(cell => cell.Enrage == step) > 0) continue;

            var cell = new QueueCell(TakePortrait()) { Enrage = step };
            cell.View.Init(step);
            Cells.Add(cell);
        }

        Drop(old);
        Cells.RemoveAll(old.Contains);
    }

    /// <summary>
    /// Places each enrage behind the turn that triggers it if all creatures use their most expensive skills. If none of the predicted turns
    /// triggers it, the enrage is at the end.
    /// </summary>
    public void SortEnrageCells(IEnrageContainer? enrage)
    {
        foreach (QueueCell cell in EnrageCells)
            cell.OwnScore = FindTurnSpending(cell.Enrage!.Treshold - enrage!.SpendedAp)?.Score;
    }

    public void Sort() => Cells =
    [
        .. Cells.OrderByDescending(cell => cell.Score)
            .ThenByDescending(cell => cell.IsPointer)
            .ThenBy(cell => cell.Enrage is not null)
            .ThenBy(cell => cell.OriginIndex),
    ];

    /// <summary>
    /// Moves all portraits to their positions. A duration of 0 moves them immediately. If <paramref name="isMoveOnly"/> is true, no
    /// portrait moves in an arc.
    /// </summary>
    public void Place(float duration, bool isMoveOnly)
    {
        float left = 0;
        for (int i = 0; i < Cells.Count; i++)
        {
            QueueCell cell = Cells[i];
            if (cell.Enrage is not null) cell.View.Transform.MoveFirst();
            else cell.View.Transform.MoveLast();

            bool isJump = i > 0 && !isMoveOnly && cell.Index != i && cell.Turn?.IsActionPointsChanged == true;
            cell.View.SetNewPos(left, duration, isJump, isFirst: i == 0);
            if (duration > 0) cell.Pointer?.View.SetNewPos(left, duration, isJump: false, isFirst: false);

            cell.Index = i;
            left += cell.View.Width * (i == 0 ? 1 + HeadShare : 1) - Overlap;
        }
    }

    private QueueCell? FindTurnSpending(decimal points)
    {
        foreach (QueueCell cell in Turns)
        {
            points -= cell.Turn!.MaxSkillCost;
            if (points <= 0) return cell;
        }

        return null;
    }
}

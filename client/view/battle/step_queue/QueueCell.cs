using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>A portrait together with what decides its place in the strip.</summary>
internal sealed class QueueCell(PortraitQueueItemView view)
{
    public PortraitQueueItemView View => view;

    /// <summary>Null for an outburst.</summary>
    public IQueueCreatureModel? Turn => view.QueueCreature;

    /// <summary>The outburst that the cell stands for.</summary>
    public EnrageParams? Enrage { get; init; }

    /// <summary>True for the place that the chosen skill costs.</summary>
    public bool IsPointer { get; init; }

    /// <summary>The pointer that slides to this cell, once the cost has been paid.</summary>
    public QueueCell? Pointer { get; set; }

    /// <summary>Stands in for the action points of the turn.</summary>
    public decimal? OwnScore { get; set; }

    public decimal Score => OwnScore ?? Turn?.ActivePoints ?? 0;

    /// <summary>The place in the strip when it was last arranged; -1 before that.</summary>
    public int Index { get; set; } = -1;

    /// <summary>The place in the list of turns, which settles ties.</summary>
    public int OriginIndex { get; set; }

    public bool IsOf(IFighterModel? creature) => creature is not null && Turn?.CurrentCreature == creature;
}

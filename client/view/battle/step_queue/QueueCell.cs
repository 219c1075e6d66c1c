using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.View.Battle.StepQueue;

/// <summary>A portrait in the turn order, and the values that determine its position.</summary>
internal sealed class QueueCell(PortraitQueueItemView view)
{
    public PortraitQueueItemView View => view;

    /// <summary>The turn that the cell shows, or null for an enrage.</summary>
    public IQueueCreatureModel? Turn => view.QueueCreature;

    /// <summary>The enrage that the cell shows, or null for a turn.</summary>
    public EnrageParams? Enrage { get; init; }

    /// <summary>
    /// Whether the cell shows no real turn, but the position that the active creature will have after using the selected skill.
    /// </summary>
    public bool IsPointer { get; init; }

    /// <summary>
    /// The marker for the position that the active creature will have after using the selected skill. Set only for the cell of this
    /// creature's next turn. When the player uses the skill, the marker and this cell move to the same position.
    /// </summary>
    public QueueCell? Pointer { get; set; }

    /// <summary>If set, the cell is sorted by this value instead of the creature's action points.</summary>
    public decimal? OwnScore { get; set; }

    public decimal Score => OwnScore ?? Turn?.ActivePoints ?? 0;

    /// <summary>The position at which the cell was last arranged, or -1 before that.</summary>
    public int Index { get; set; } = -1;

    /// <summary>The index of the cell's turn in the list of turns. Cells with the same score are sorted by this index.</summary>
    public int OriginIndex { get; set; }

    public bool IsOf(IFighterModel? creature) => creature is not null && Turn?.CurrentCreature == creature;
}

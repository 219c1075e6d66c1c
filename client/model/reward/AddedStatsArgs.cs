using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Reward;

/// <summary>The stats that a talisman has gained by an upgrade.</summary>
public readonly record struct AddedStatsArgs(IItem? Item, IEnumerable<IReadOnlyStat>? AddedStats)
{
    public bool IsEmpty() => Item is null || AddedStats?.Any() != true;
}

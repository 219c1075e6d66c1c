using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Adds up the few bonuses of one piece by stat, in the order in which the stats first come.</summary>
/// <param name="room">A place for each bonus.</param>
internal ref struct StatSums(Span<StatValue> room)
{
    private const decimal SmallestStat = 0.01m;

    private readonly Span<StatValue> sums = room;
    private int count;

    public void Add(StatType type, decimal value)
    {
        foreach (ref StatValue sum in sums[..count])
        {
            if (sum.Type != type) continue;

            sum = sum with { Value = sum.Value + value };
            return;
        }

        sums[count++] = new StatValue(type, value);
    }

    /// <summary>The sums cut to whole numbers, without those that are next to nothing.</summary>
    public readonly ImmutableArray<StatValue> ToStats()
    {
        Span<StatValue> stats = stackalloc StatValue[count];
        int kept = 0;
        foreach ((StatType type, decimal sum) in sums[..count])
        {
            if (sum >= SmallestStat) stats[kept++] = new StatValue(type, decimal.Truncate(sum));
        }

        return stats[..kept].ToImmutableArray();
    }
}

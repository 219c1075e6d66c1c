using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Adds up the bonuses of an item for each stat. The stats stay in the order in which they first occur.</summary>
/// <param name="buffer">The memory for the sums, with one element for each bonus.</param>
internal ref struct StatSums(Span<StatValue> buffer)
{
    private const decimal SmallestStat = 0.01m;

    private readonly Span<StatValue> sums = buffer;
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

    /// <summary>Returns the sums as whole numbers. Sums close to 0 are left out.</summary>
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

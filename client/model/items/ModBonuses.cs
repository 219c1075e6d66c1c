using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

public interface IModBonuses
{
    IReadOnlyList<IReadOnlyStat> Stats { get; }
    IReadOnlyList<IReadOnlyRandomStatInterval> RandomStats { get; }
}

/// <summary>What a mod adds: fixed bonuses, and bonuses that are rolled.</summary>
public sealed class ModBonuses(IEnumerable<IReadOnlyStat> stats, IEnumerable<IReadOnlyRandomStatInterval> randomStats) : IModBonuses
{
    public ModBonuses() : this([], [])
    {
    }

    public IReadOnlyList<IReadOnlyStat> Stats { get; } = [.. stats];

    public IReadOnlyList<IReadOnlyRandomStatInterval> RandomStats { get; } = [.. randomStats];
}

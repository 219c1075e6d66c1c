using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Items;

public interface IModBonuses
{
    IReadOnlyList<IReadOnlyStat> Stats { get; }
    IReadOnlyList<IReadOnlyRandomStatInterval> RandomStats { get; }
}

/// <summary>The bonuses that a mod adds to equipment: those to certain stats, and those to a random stat.</summary>
public sealed class ModBonuses(IEnumerable<IReadOnlyStat> stats, IEnumerable<IReadOnlyRandomStatInterval> randomStats) : IModBonuses
{
    public ModBonuses() : this([], [])
    {
    }

    public IReadOnlyList<IReadOnlyStat> Stats { get; } = [.. stats];

    public IReadOnlyList<IReadOnlyRandomStatInterval> RandomStats { get; } = [.. randomStats];
}

using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IReforgeInterval
{
    IStatIntervalViewModel StatInterval { get; }

    /// <summary>The nanite's factor, which the range includes already; 1 where it has none.</summary>
    decimal NaniteMod { get; }
}

public interface IReforgeAffixInterval : IReforgeInterval
{
    IAffixInfo Affix { get; }
}

/// <summary>The range in which a reforge rolls one stat.</summary>
public record ReforgeInterval(IStatIntervalViewModel StatInterval, decimal NaniteMod) : IReforgeInterval;

/// <summary>The share that one affix has in a stat's range.</summary>
public sealed record ReforgeAffixInterval(IAffixInfo Affix, IStatIntervalViewModel StatInterval, decimal NaniteMod)
    : ReforgeInterval(StatInterval, NaniteMod), IReforgeAffixInterval;

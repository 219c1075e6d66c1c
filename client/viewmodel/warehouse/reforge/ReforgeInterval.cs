using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IReforgeInterval
{
    IStatIntervalViewModel StatInterval { get; }

    /// <summary>
    /// The factor by which the selected nanite changes the stat. <see cref="StatInterval"/> already includes it. It is 1 if the nanite does
    /// not affect the stat.
    /// </summary>
    decimal NaniteMod { get; }
}

public interface IReforgeAffixInterval : IReforgeInterval
{
    IAffixInfo Affix { get; }
}

/// <summary>The range in which reforging rolls a stat.</summary>
public record ReforgeInterval(IStatIntervalViewModel StatInterval, decimal NaniteMod) : IReforgeInterval;

/// <summary>The part of a stat's range that comes from one affix.</summary>
public sealed record ReforgeAffixInterval(IAffixInfo Affix, IStatIntervalViewModel StatInterval, decimal NaniteMod)
    : ReforgeInterval(StatInterval, NaniteMod), IReforgeAffixInterval;

using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IReforgeInterval
{
    IStatIntervalViewModel StatInterval { get; }

    /// <summary>
    /// The factor by which the selected nanite changes the stat. <see cref="StatInterval"/> already includes it. It is 1 if the nanite does
    /// not affect the stat. In the list of the item's affixes, the stats that the item has without mods are shown without the nanite, so it
    /// is 1 there, too.
    /// </summary>
    decimal NaniteMod { get; }
}

public interface IReforgeAffixInterval : IReforgeInterval
{
    IAffixInfo Affix { get; }
}

/// <summary>The range in which reforging rolls a stat.</summary>
public record ReforgeInterval(IStatIntervalViewModel StatInterval, decimal NaniteMod) : IReforgeInterval;

/// <summary>The part of a stat's range that comes from one affix of a mod, or from the item without its mods.</summary>
public sealed record ReforgeAffixInterval(IAffixInfo Affix, IStatIntervalViewModel StatInterval, decimal NaniteMod)
    : ReforgeInterval(StatInterval, NaniteMod), IReforgeAffixInterval;

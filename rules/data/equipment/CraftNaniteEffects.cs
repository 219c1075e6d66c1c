namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The effect of a nanite on one stat.</summary>
public sealed class CraftNaniteEffects : BaseItem
{
    [Indexed]
    [RefersTo<CraftNaniteKeys>]
    public string Key { get; init; } = "";

    public StatType StatAffected { get; init; }

    /// <summary>Multiplies the values that reforging can give to the stat. 1 changes nothing.</summary>
    public decimal Effect { get; init; }
}

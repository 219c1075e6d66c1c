namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a nanite does to one stat.</summary>
public sealed class CraftNaniteEffects : BaseItem
{
    [Indexed]
    [RefersTo<CraftNaniteKeys>]
    public string Key { get; init; } = "";

    public StatType StatAffected { get; init; }

    /// <summary>The factor on what that stat can roll. 1 changes nothing.</summary>
    public decimal Effect { get; init; }
}

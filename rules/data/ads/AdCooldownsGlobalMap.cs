namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The wait that all placements share from a number of views on.</summary>
[NeedsRows]
public sealed class AdCooldownsGlobalMap : BaseItem
{
    [Unique]
    public string GroupID { get; init; } = "";

    /// <summary>In minutes.</summary>
    public int Period { get; init; }

    /// <summary>The views within the period after which this wait follows.</summary>
    public int Count { get; init; }

    /// <summary>In minutes.</summary>
    public int Cooldown { get; init; }
}

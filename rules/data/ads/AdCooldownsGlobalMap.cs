namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The cooldown that applies to all advertisement placements together after a number of views.</summary>
[NeedsRows]
public sealed class AdCooldownsGlobalMap : BaseItem
{
    [Unique]
    public string GroupID { get; init; } = "";

    /// <summary>The minutes in which views are counted.</summary>
    public int Period { get; init; }

    /// <summary>The number of views within the period that starts the cooldown.</summary>
    public int Count { get; init; }

    /// <summary>The minutes without advertisements.</summary>
    public int Cooldown { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The cooldown that applies to all advertisement placements together after a number of views.</summary>
[NeedsRows]
public sealed class AdCooldownsGlobalMap : BaseItem
{
    [Unique]
    public string GroupID { get; init; } = "";

    /// <summary>The number of minutes for which the views of advertisements are counted.</summary>
    public int Period { get; init; }

    /// <summary>The number of views within the period after which the cooldown starts.</summary>
    public int Count { get; init; }

    /// <summary>The duration of the cooldown in minutes. During this time, the player cannot watch any advertisement.</summary>
    public int Cooldown { get; init; }
}

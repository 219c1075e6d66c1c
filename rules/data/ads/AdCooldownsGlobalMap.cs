namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>
/// A cooldown for all advertisements. It follows each view after the player has watched a certain number of them in a given period.
/// </summary>
[NeedsRows]
public sealed class AdCooldownsGlobalMap : BaseItem
{
    [Unique]
    public string GroupID { get; init; } = "";

    /// <summary>The number of minutes for which the views of advertisements are counted.</summary>
    public int Period { get; init; }

    /// <summary>The number of views within the period from which on this cooldown follows each view.</summary>
    public int Count { get; init; }

    /// <summary>The duration of the cooldown in minutes. During this time, the player cannot watch any advertisement.</summary>
    public int Cooldown { get; init; }
}

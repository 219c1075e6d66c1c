namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Limits how often players may watch the advertisement of one placement.</summary>
[NeedsRows]
public sealed class AdCooldownsMap : BaseItem
{
    [Unique]
    public string AdvertismentID { get; init; } = "";

    /// <summary>The minimum number of minutes between two views of the advertisement.</summary>
    public int Cooldown { get; init; }

    /// <summary>
    /// The number of views after which the player must wait for the next period. A login can reset the count. 0 means no limit.
    /// </summary>
    public int Limit { get; init; }

    /// <summary>The length in minutes of the period to which the limit applies.</summary>
    public int LimitPeriod { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How often players may watch the advertisement of one placement.</summary>
[NeedsRows]
public sealed class AdCooldownsMap : BaseItem
{
    [Unique]
    public string AdvertismentID { get; init; } = "";

    /// <summary>The minutes between two views.</summary>
    public int Cooldown { get; init; }

    /// <summary>The maximum number of views in one period. 0 means no limit.</summary>
    public int Limit { get; init; }

    /// <summary>The length of a period in minutes.</summary>
    public int LimitPeriod { get; init; }
}

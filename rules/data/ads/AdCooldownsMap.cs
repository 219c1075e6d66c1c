namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How often the advertisement of one placement may be watched.</summary>
[NeedsRows]
public sealed class AdCooldownsMap : BaseItem
{
    [Unique]
    public string AdvertismentID { get; init; } = "";

    /// <summary>Minutes between two views.</summary>
    public int Cooldown { get; init; }

    /// <summary>Views in one period. 0 means no limit.</summary>
    public int Limit { get; init; }

    /// <summary>In minutes.</summary>
    public int LimitPeriod { get; init; }
}

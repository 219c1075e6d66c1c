namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A subscription, which pays out in steps.</summary>
public sealed class SubscriptionsKeys : BaseItem
{
    [Unique]
    [RefersTo<StuffQuestItems>]
    public string Key { get; init; } = "";

    public string RewardIntervalType { get; init; } = "";

    /// <summary>The number of steps.</summary>
    public int RewardIntervalAmount { get; init; }

    public string RewardIntervalMissPunish { get; init; } = "";
    public string ArtKey { get; init; } = "";
}

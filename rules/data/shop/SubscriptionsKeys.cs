namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A subscription, which pays out in steps.</summary>
public sealed class SubscriptionsKeys : BaseItem
{
    [Unique]
    [RefersTo<StuffQuestItems>]
    public string Key { get; init; } = "";

    /// <summary>Only "Daily" is known.</summary>
    public string RewardIntervalType { get; init; } = "";

    /// <summary>The number of steps.</summary>
    [Within(1)]
    public int RewardIntervalAmount { get; init; }

    /// <summary>Only "Lose" is known: whoever stays away loses that day's reward.</summary>
    public string RewardIntervalMissPunish { get; init; } = "";

    public string ArtKey { get; init; } = "";
}

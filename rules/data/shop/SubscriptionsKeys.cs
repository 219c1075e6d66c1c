namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A subscription, which gives players a reward every day for a limited time.</summary>
public sealed class SubscriptionsKeys : BaseItem
{
    [Unique]
    [RefersTo<StuffQuestItems>]
    public string Key { get; init; } = "";

    /// <summary>The interval between two rewards. The only supported value is "Daily".</summary>
    public string RewardIntervalType { get; init; } = "";

    /// <summary>The number of days for which SubscriptionContent.csv must contain a reward.</summary>
    [Within(1)]
    public int RewardIntervalAmount { get; init; }

    /// <summary>
    /// The consequence of a missed login. The only supported value is "Lose": the player does not get the reward of that day.
    /// </summary>
    public string RewardIntervalMissPunish { get; init; } = "";

    public string ArtKey { get; init; } = "";
}

namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>One kind of subscription, with its rewards in the order in which the player receives them.</summary>
public sealed class SubscriptionInfo(SubscriptionsKeys row, IEnumerable<SubscriptionContent> content)
{
    public string Key => row.Key;

    public string ArtKey => row.ArtKey;

    public string RewardIntervalType => row.RewardIntervalType;

    public string RewardIntervalMissPunish => row.RewardIntervalMissPunish;

    public IReadOnlyList<RewardInfo> Rewards { get; } =
    [
        .. content.OrderBy(step => step.RewardNumber)
            .Select(step => new RewardInfo(step.RewardNumber, step.RewardType, step.RewardKey, step.RewardAmount)),
    ];
}

/// <summary>One reward of a subscription. The index is the number of its day, starting at 1.</summary>
public sealed record RewardInfo(int Index, string RewardType, string RewardKey, int RewardAmount);

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A currency or resource that players get on one day of a subscription.</summary>
public sealed class SubscriptionContent : BaseItem, IGenericContent
{
    [Indexed]
    public string SubscriptionKey { get; init; } = "";

    /// <summary>The day of the subscription on which players get the reward, beginning with 1.</summary>
    public int RewardNumber { get; init; }

    public string RewardType { get; init; } = "";
    public string RewardKey { get; init; } = "";

    [Within(1)]
    public int RewardAmount { get; init; }

    public string ItemType => RewardType;
    public string ItemKey => RewardKey;
    public int ItemAmount => RewardAmount;
    public RarityEnum ItemRarity => RarityEnum.Common;
}

using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Converts subscriptions to messages.</summary>
public static class SubscriptionFactory
{
    // The messages about the rewards of subscriptions. All players with the same subscription have the same rewards. The server never
    // changes these messages, so all sessions share them.
    private static readonly ConditionalWeakTable<IEnumerable<RewardInfo>, SubscriptionReward[]> Described = [];

    public static SubscriptionResponse GetResponse(Subscription subs) => GetResponse(subs, subs.LastReceivedRewardIndex, subs.Info.Rewards);

    public static SubscriptionResponse GetResponse(Subscription subs, int lastReceivedRewardIndex, IEnumerable<RewardInfo> rewards) =>
        new(subs.Info.Key, subs.Info.ArtKey, TimerMessageFactory.Create(subs.TimerInterval), lastReceivedRewardIndex,
            Described.GetValue(rewards, all => [.. GetRewards(all)]));

    /// <summary>Returns one message for each day that has rewards in the list, with their sum.</summary>
    public static IEnumerable<SubscriptionReward> GetRewards(IEnumerable<RewardInfo> rewards) =>
        from info in rewards
        group info by info.Index into day
        orderby day.Key
        let sum = new Model.Subscriptions.Reward(day)
        select new SubscriptionReward(
            day.Key, new RewardResponse { RewardCurrencies = { sum.CurrencyMap }, RewardResources = { sum.ResourcesMap } });
}

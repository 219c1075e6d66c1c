using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Subscriptions;

/// <summary>Converts messages about subscriptions to the client's subscriptions.</summary>
public static class SubscriptionsFactory
{
    public static List<ISubscriptionItem> GetSubscriptions(IEnumerable<Msg.SubscriptionResponse> subscriptions, TimeProvider clock) =>
    [
        .. subscriptions.Select(subscription =>
            Create(subscription, [.. subscription.SubscriptionRewards.Select(day => Sum(day.Index, [day]))], clock)),
    ];

    /// <summary>
    /// Converts the server's response after the player has claimed a reward. The result contains a single entry with this reward, not the
    /// rewards of the other days.
    /// </summary>
    public static ISubscriptionItem GetGranted(Msg.SubscriptionResponse answer, TimeProvider clock) =>
        Create(answer, [Sum(answer.LastReceivedRewardIndex, answer.SubscriptionRewards)], clock);

    private static SubscriptionItem Create(Msg.SubscriptionResponse message, ISubscriptionRewards[] rewards, TimeProvider clock)
    {
        var timer = new TimerModel(clock);
        timer.Initialize(message.TimerMessage);
        Log.Info($"[Subscription] {message.Key}. ReadyTime: {timer.ReadyTime}");
        return new SubscriptionItem(message.Key, message.ArtKey, timer, message.LastReceivedRewardIndex, rewards);
    }

    private static SubscriptionRewards Sum(int index, IReadOnlyList<Msg.SubscriptionReward> days) => new(
        index,
        days.SelectMany(day => day.Reward.RewardCurrencies).KeyedBy<CurrencyEnum, int>(),
        days.SelectMany(day => day.Reward.RewardResources).KeyedBy<ResourceEnum, float>());
}

using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Lib.Data;

namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>Manages a player's active subscriptions. He can have several of the same kind if several offers contain it.</summary>
public sealed class SubscriptionCollection(TimeProvider clock)
{
    // The kinds of subscriptions depend only on the tables, so all players share them.
    private static readonly ConditionalWeakTable<SubscriptionsKeys, SubscriptionInfo> Kinds = [];

    private readonly List<Subscription> subscriptions = [];

    public IReadOnlyList<SubscriptionInfo> SubscriptionInfos { get; private set; } = [];

    public IReadOnlyList<Subscription> Subscriptions => subscriptions;

    /// <summary>Loads the kinds of subscriptions. Kinds without rewards are left out.</summary>
    public void Init(IStuff stuff) => SubscriptionInfos =
    [
        .. stuff.Get<SubscriptionsKeys>()
            .Select(row => Kinds.GetValue(row, _ => new SubscriptionInfo(row, stuff.Get<SubscriptionContent>().WithKey(row.Key))))
            .Where(info => info.Rewards.Count > 0),
    ];

    public Subscription AddActiveSubscription(string key)
    {
        SubscriptionInfo info = FindInfo(key) ?? throw new InvalidOperationException(
            $"[SubscriptionCollection.AddActiveSubscription(string key)] Cannot find subscription info `{key}`");

        var subscription = new Subscription(info, clock);
        subscriptions.Add(subscription);
        return subscription;
    }

    /// <summary>Restores a subscription, unless it has ended or no longer exists in the tables.</summary>
    public void AddSavedSubscription(string key, long lastUpdate, int lastReceivedRewardIndex)
    {
        if (FindInfo(key) is not { } info)
        {
            UnknownKeys.Add("subscription", key);
            return;
        }

        var subscription = new Subscription(info, clock, new DateTime(lastUpdate, DateTimeKind.Utc), lastReceivedRewardIndex);
        if (subscription.DueRewardIndex < info.Rewards.Count) subscriptions.Add(subscription);
    }

    /// <summary>Claims today's reward of the first subscription of this kind that has one.</summary>
    /// <param name="subsKey">The kind of subscription.</param>
    /// <param name="localDate">The player's last midnight, in ticks.</param>
    /// <param name="tolerance">
    /// If the current day ends within this time, it already counts as finished. This is necessary because the client's clock may be
    /// slightly ahead.
    /// </param>
    public (Subscription Subscription, IReadOnlyList<RewardInfo> Granted) UpdateRewards(string subsKey, long localDate, TimeSpan tolerance)
    {
        Subscription[] ready =
            [.. subscriptions.Where(running => running.Info.Key == subsKey && running.TimerInterval.TimeLeft <= tolerance)];

        // Subscriptions with remaining rewards come first. Otherwise, one that has ended could block the others.
        Subscription due = Array.Find(ready, running => running.HasRewardLeft) ?? ready.FirstOrDefault()
            ?? throw new InvalidOperationException($"[SubscriptionCollection] subscription `{subsKey}` not found");
        return (due, due.UpdateRewards(localDate, tolerance));
    }

    /// <summary>Removes all subscriptions that are <see cref="Subscription.IsCompleted"/>. Part of the public API.</summary>
    public void RemoveCompleted() => subscriptions.RemoveAll(subscription => subscription.IsCompleted);

    private SubscriptionInfo? FindInfo(string key) => SubscriptionInfos.FirstOrDefault(info => info.Key == key);
}

using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Lib.Data;

namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>The running subscriptions of a player. He may have several of one kind.</summary>
public sealed class SubscriptionCollection(TimeProvider clock)
{
    // A kind of subscription only repeats the tables, so all players share it.
    private static readonly ConditionalWeakTable<SubscriptionsKeys, SubscriptionInfo> Kinds = [];

    private readonly List<Subscription> subscriptions = [];

    public IReadOnlyList<SubscriptionInfo> SubscriptionInfos { get; private set; } = [];

    public IReadOnlyList<Subscription> Subscriptions => subscriptions;

    /// <summary>Reads the kinds of subscription. One without rewards does not count.</summary>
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

    /// <summary>Restores a subscription, unless it has run out or the tables no longer know it.</summary>
    public void AddSavedSubscription(string key, long lastUpdate, int lastReceivedRewardIndex)
    {
        if (FindInfo(key) is not { } info)
        {
            LeftOut.Note("subscription", key);
            return;
        }

        var subscription = new Subscription(info, clock, new DateTime(lastUpdate, DateTimeKind.Utc), lastReceivedRewardIndex);
        if (subscription.DueRewardIndex < info.Rewards.Count) subscriptions.Add(subscription);
    }

    /// <summary>Claims today's reward of the first subscription of this kind that has one due.</summary>
    /// <param name="subsKey">The kind of subscription.</param>
    /// <param name="localDate">The ticks of the player's last midnight.</param>
    /// <param name="tolerance">What the day may lack, since a client's clock may run ahead.</param>
    public (Subscription Subscription, IReadOnlyList<RewardInfo> Granted) UpdateRewards(string subsKey, long localDate, TimeSpan tolerance)
    {
        Subscription[] ready =
            [.. subscriptions.Where(running => running.Info.Key == subsKey && running.TimerInterval.TimeLeft <= tolerance)];

        // One that has run out must not take the claim of the next.
        Subscription due = Array.Find(ready, running => running.HasRewardLeft) ?? ready.FirstOrDefault()
            ?? throw new InvalidOperationException($"[SubscriptionCollection] subscription `{subsKey}` not found");
        return (due, due.UpdateRewards(localDate, tolerance));
    }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public void RemoveCompleted() => subscriptions.RemoveAll(subscription => subscription.IsCompleted);

    private SubscriptionInfo? FindInfo(string key) => SubscriptionInfos.FirstOrDefault(info => info.Key == key);
}

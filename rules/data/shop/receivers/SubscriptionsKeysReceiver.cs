using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the subscriptions. Each day of a subscription needs a reward.</summary>
public sealed class SubscriptionsKeysReceiver() : FileReceiver<SubscriptionsKeys>("SubscriptionsKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (SubscriptionsKeys row in Items)
        {
            TryBuild(
                row.At(nameof(row.RewardIntervalType)), () => _ = new Subscription(new SubscriptionInfo(row, []), TimeProvider.System));

            IEnumerable<int> rewarded = stuff.Get<SubscriptionContent>().WithKey(row.Key).Select(content => content.RewardNumber);
            IEnumerable<int> unrewarded = Enumerable.Range(1, Math.Max(row.RewardIntervalAmount, 0)).Except(rewarded);
            foreach (int step in unrewarded.Take(ValidationHelper.MaxListedGaps))
                AddError(row.At(nameof(row.RewardIntervalAmount)), $"Subscription `{row.Key}` dont have reward for reward index `{step}`");
        }
    }
}

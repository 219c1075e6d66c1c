using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the rewards of subscriptions. If a reward is invalid, players with this subscription could not log in.</summary>
public sealed class SubscriptionContentReceiver() : FileReceiver<SubscriptionContent>("SubscriptionContent.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (SubscriptionContent row in Items)
        {
            TryBuild(
                row.At(nameof(row.RewardKey)),
                () => _ = new Reward([new RewardInfo(row.RewardNumber, row.RewardType, row.RewardKey, row.RewardAmount)]));
        }

        // The server pays one row a day, but the game counts the days. The player would lose his last reward.
        foreach (SubscriptionContent row in Items.GroupBy(row => (row.SubscriptionKey, row.RewardNumber)).SelectMany(day => day.Skip(1)))
            AddBuildError(row.At(nameof(row.RewardNumber)), $"Day {row.RewardNumber} of {row.SubscriptionKey} already has a reward. ");
    }
}

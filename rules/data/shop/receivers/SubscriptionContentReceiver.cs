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
    }
}

using Brassfold.Cinderlot.Lib.Model.Subscriptions;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ConfirmSubscriptionRewards))]
    public Msg.SubscriptionResponse ConfirmSubscriptionRewards(Msg.ConfirmSubscriptionResponse request)
    {
        (Subscription subscription, IReadOnlyList<RewardInfo> granted) =
            modelPlayer.SubscriptionCollection.UpdateRewards(request.Key, request.LocalDate, TimerInterval.ClientTolerance);
        new Reward(granted).ApplyRewards(modelPlayer.Currencies, modelPlayer.ResourcesHolder);
        RequestCheckpoint();
        return Msg.SubscriptionFactory.GetResponse(subscription, subscription.LastReceivedRewardIndex, granted);
    }

    // Describes the player's subscriptions to the client. The client calculates the remaining days from the last received reward. Missed
    // days are therefore reported as received, but today's reward is not, even if the player has already received it.
    private List<Msg.SubscriptionResponse> GetSubscriptions() =>
    [
        .. modelPlayer.SubscriptionCollection.Subscriptions.Select(subscription =>
            Msg.SubscriptionFactory.GetResponse(subscription, subscription.DueRewardIndex - 1, subscription.Info.Rewards)),
    ];
}

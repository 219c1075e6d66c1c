/*
 * Starts one subscription for each content, so buying the same kind twice gives two that run
 * separately. The items are returned in the same order as their subscriptions.
 */
namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Starts the subscriptions that were bought.</summary>
public sealed class SubscriptionOfferContentProcessor
    : OfferContentProcessor<SubscriptionOfferContent, SubscriptionOfferContentProcessResult>
{
    protected override SubscriptionOfferContentProcessResult Grant(Player player, IReadOnlyList<SubscriptionOfferContent> contents) =>
        new([.. contents.Select(content => player.SubscriptionCollection.AddActiveSubscription(content.Item.Key))],
            [.. contents.Select(content => content.Item)]);
}

/*
 * Performs the services in a purchase, with one Process call for each use, and collects their
 * effects in the same order.
 */
namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Applies the purchased uses of paid services.</summary>
public sealed class ServiceOfferContentProcessor(IStuff stuff)
    : OfferContentProcessor<ServiceOfferContent, ServiceOfferContentProcessResult>
{
    protected override void RequireRoom(Player player, IReadOnlyList<ServiceOfferContent> contents)
    {
        // Uses are counted by service, so that three uses of one service are checked together as
        // 3, not three times as 1.
        foreach ((string key, int uses) in contents.CountBy(content => content.ServiceKey))
            player.Services.Get(key).RequireUses(uses);
    }

    protected override ServiceOfferContentProcessResult Grant(Player player, IReadOnlyList<ServiceOfferContent> contents) =>
        new([.. contents.Select(content => player.Services.Get(content.ServiceKey).Process(player, stuff))]);
}

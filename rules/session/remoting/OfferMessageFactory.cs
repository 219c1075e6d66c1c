using Brassfold.Cinderlot.Lib.Model.Arena.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

public static class OfferMessageFactory
{
    /// <summary>Describes the current offers. Offers from before the last refresh are not included.</summary>
    public static StockMessage CreateStock(IReadOnlyReservationList<CommonOffer> stock, IStuff stuff) =>
        new(stock.CurrentObjects.Select(offer => Create(offer, stuff)));

    public static Offer Create(Model.Shop.Offer offer, IStuff stuff, DateTime now) => offer switch
    {
        CommonOffer common => Create(common, stuff),
        HardOffer pack => Create(pack, stuff),
        SpecialOffer special => Create(special, stuff, now),
        _ => throw new NotSupportedException($"{offer.GetType()} is not supported in OfferMessageFactory.Create"),
    };

    public static Offer Create(CommonOffer offer, IStuff stuff) => new(
        offer.Id, offer.Key, GetOfferContent(offer, stuff), PriceMessageFactory.Create(offer.Price), offer.Quantity, offer.IsRepurchasable,
        offer.Requirements.Select(OfferRequirementFactory.Create));

    public static Offer Create(HardOffer offer, IStuff stuff) =>
        new(offer.Id, offer.Key, offer.IsDouble, GetOfferContent(offer, stuff), PriceMessageFactory.Create(offer.Price));

    public static Offer Create(SpecialOffer offer, IStuff stuff, DateTime now)
    {
        TimeSpan duration =
            offer.EndTimeSet ? offer.EndTime - now : TimeSpan.FromMinutes(stuff.Get<ShopSpecialOffersKeys>().Row(offer.Key).Duration);
        OfferGroup? group = offer.Group is { } series ? new(series.ID, (int)series.Type, series.Index, series.Count) : null;

        return new Offer(
            offer.Id, offer.Key, offerContents: GetOfferContent(offer, stuff), PriceMessageFactory.Create(offer.Price), offer.Priority,
            offer.MidArtKey, offer.LargeArtKey, group, activatingDelayMilliseconds: Milliseconds(offer.ActivatingTime - now),
            durationMilliseconds: Milliseconds(duration), offer.IsActive, offer.WasShown, offer.DailyOffer, offer.DailyOfferIndex);
    }

    public static OfferContent[] GetOfferContent(Model.Shop.Offer offer, IStuff stuff) =>
        [.. offer.OfferContent.Select(content => OfferContentMessageFactory.Create(content, stuff))];

    // Converts a duration to milliseconds. The message contains them as an integer, so durations are limited to 24 days, also negative
    // ones. The activation of an offer that the player has never seen can be longer ago.
    private static int Milliseconds(TimeSpan span) => int.CreateSaturating(span.TotalMilliseconds);
}

/// <summary>Converts the conditions for buying an offer to messages.</summary>
public static class OfferRequirementFactory
{
    public static OfferRequirement Create(Model.Arena.Shop.OfferRequirement requirement) => requirement switch
    {
        ArenaLeagueOfferRequirement league => new((int)league.Type, league.LeagueKey),
        _ => throw new NotSupportedException($"{requirement.GetType()} is not supported in OfferRequirementMessageFactory.Create"),
    };
}

using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each type of offer.</summary>
public sealed partial class Offer
{
    /// <summary>Creates a common offer, which costs game currency.</summary>
    public Offer(
        ulong id, string key, IEnumerable<OfferContent> offerContents, PriceMessage? price, int quantity, bool isRepurchasable,
        IEnumerable<OfferRequirement> requirements)
        : this(OfferEnum.CommonOffer, id, key, offerContents, price)
    {
        Quantity = quantity;
        IsRepurchasable = isRepurchasable;
        Requirements.AddRange(requirements);
    }

    /// <summary>
    /// Creates a pack of gems. The message has no separate field for double packs, so <see cref="WasShown"/> marks them. For special
    /// offers, this field means that the player has already seen the offer.
    /// </summary>
    public Offer(ulong id, string key, bool isDouble, IEnumerable<OfferContent> offerContents, PriceMessage? price)
        : this(OfferEnum.HardOffer, id, key, offerContents, price) => WasShown = isDouble;

    /// <summary>Creates a special offer, which is only available for a limited time.</summary>
    public Offer(
        ulong id, string key, IEnumerable<OfferContent> offerContents, PriceMessage? price, int priority, string midArtKey,
        string largeArtKey, OfferGroup? group, int activatingDelayMilliseconds, int durationMilliseconds, bool isActive, bool wasShown,
        bool dailyOffer, int dailyOfferIndex)
        : this(OfferEnum.SpecialOffer, id, key, offerContents, price)
    {
        Priority = priority;
        MidArtKey = midArtKey;
        LargeArtKey = largeArtKey;
        Group = group;
        ActivatingDelayMilliseconds = activatingDelayMilliseconds;
        DurationMilliseconds = durationMilliseconds;
        IsActive = isActive;
        WasShown = wasShown;
        DailyOffer = dailyOffer;
        DailyOfferIndex = dailyOfferIndex;
    }

    private Offer(OfferEnum kind, ulong id, string key, IEnumerable<OfferContent> offerContents, PriceMessage? price)
    {
        Type = (int)kind;
        Id = id;
        Key = key;
        Content.AddRange(offerContents);
        Price = price;
    }
}

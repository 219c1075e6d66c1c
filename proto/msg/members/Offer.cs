using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each kind of offer.</summary>
public sealed partial class Offer
{
    /// <summary>A common offer: goods for a game currency.</summary>
    public Offer(
        ulong id, string key, IEnumerable<OfferContent> offerContents, PriceMessage? price, int quantity, bool isRepurchasable,
        IEnumerable<OfferRequirement> requirements)
        : this(OfferEnum.CommonOffer, id, key, offerContents, price)
    {
        Quantity = quantity;
        IsRepurchasable = isRepurchasable;
        Requirements.AddRange(requirements);
    }

    /// <summary>A pack of hard currency. It has no pop-up, so <see cref="WasShown"/> is free to carry the double flag.</summary>
    public Offer(ulong id, string key, bool isDouble, IEnumerable<OfferContent> offerContents, PriceMessage? price)
        : this(OfferEnum.HardOffer, id, key, offerContents, price) => WasShown = isDouble;

    /// <summary>A special offer, on sale for a limited time.</summary>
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

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A bundle for real money that is available for a limited time.</summary>
public sealed class SpecialOffer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price)
    : SpendableOffer(id, key, content, price)
{
    public required int Priority { get; init; }

    public required string MidArtKey { get; init; }

    public required string LargeArtKey { get; init; }

    public required OfferGroup? Group { get; init; }

    public required DateTime ActivatingTime { get; init; }

    /// <summary>The time when the offer expires. Only valid if <see cref="EndTimeSet"/> is true.</summary>
    public DateTime EndTime { get; internal set; }

    public bool IsActive { get; internal set; }

    public bool WasShown { get; internal set; }

    public bool DailyOffer { get; internal set; }

    /// <summary>
    /// The position of a daily offer in its sequence, starting at 1. The offers of a sequence appear one after the other.
    /// </summary>
    public int DailyOfferIndex { get; internal set; }

    /// <summary>
    /// Whether the end time is set. A daily offer ends with its day. The time limit of any other offer starts when the player first sees
    /// it.
    /// </summary>
    public bool EndTimeSet => WasShown || DailyOffer;

    public bool HasEnded(DateTime moment) => EndTimeSet && moment >= EndTime;
}

/// <summary>The position of a special offer in a group of offers, starting at 0.</summary>
public sealed record OfferGroup(string ID, OfferGroupType Type, int Index, int Count);

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A special offer, which a game event opens for a limited time.</summary>
public sealed class ShopSpecialOffersKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataName("Content")]
    [RefersTo<ShopSpecialOffersContentTable, ShopOfferDaily>]
    public string ContentKey { get; init; } = "";

    /// <summary>The price in real money.</summary>
    [Within(0.01)]
    public decimal DefaultPrice { get; init; }

    /// <summary>The discount that the shop displays. It does not change the price.</summary>
    public float Discount { get; init; }

    [DataName("ArtSplash")]
    public string UIIDSplash { get; init; } = "";

    [DataName("ArtShop")]
    public string UIIDShop { get; init; } = "";

    /// <summary>The type of the event that opens the offer, such as a new tavern level.</summary>
    [DataName("TurnOnEvent")]
    public string TurnOnEventKey { get; init; } = "";

    /// <summary>
    /// The key or number that the event must have, such as the level of the tavern. For some types of events, it can be empty. Any event of
    /// the type then opens the offer.
    /// </summary>
    public string TurnOnEventParam { get; init; } = "";

    /// <summary>The minutes between the event and the opening of the offer. Not used for daily offers.</summary>
    public int TimeTillOpen { get; init; }

    /// <summary>
    /// The number of minutes for which the offer stays open after the player has first seen it. Daily offers end with the day instead.
    /// </summary>
    [DataName("TimeToLive")]
    public int Duration { get; init; }

    [DataName("OfferPriority")]
    public int Priority { get; init; }

    /// <summary>Whether players can get the offer: 1 for yes, 0 for no. Other numbers mean yes, except for daily offers.</summary>
    [DataName("Active")]
    public int IsActive { get; init; }

    /// <summary>The key of a series of offers. The order of their rows is the order of the series.</summary>
    public string GroupID { get; init; } = "";

    /// <summary>
    /// Whether players can buy only the first available offer of the series ("Consecutive") or each of them ("Simultaneous").
    /// </summary>
    public string GroupType { get; init; } = "";

    /// <summary>Whether the offer returns every day with different contents from ShopOfferDaily.csv.</summary>
    public bool DailyOffer { get; init; }
}

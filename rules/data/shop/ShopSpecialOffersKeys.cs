namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A timed offer that an event of the game opens.</summary>
public sealed class ShopSpecialOffersKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataName("Content")]
    [RefersTo<ShopSpecialOffersContentTable, ShopOfferDaily>]
    public string ContentKey { get; init; } = "";

    /// <summary>In real money.</summary>
    [Within(0.01)]
    public decimal DefaultPrice { get; init; }

    /// <summary>Only shown: the price is what it is.</summary>
    public float Discount { get; init; }

    [DataName("ArtSplash")]
    public string UIIDSplash { get; init; } = "";

    [DataName("ArtShop")]
    public string UIIDShop { get; init; } = "";

    /// <summary>The kind of event, such as a tavern's new level.</summary>
    [DataName("TurnOnEvent")]
    public string TurnOnEventKey { get; init; } = "";

    /// <summary>Which event of that kind, by its key or number. Empty for any.</summary>
    public string TurnOnEventParam { get; init; } = "";

    /// <summary>Minutes from the event until the offer opens.</summary>
    public int TimeTillOpen { get; init; }

    /// <summary>Minutes that the offer stays open.</summary>
    [DataName("TimeToLive")]
    public int Duration { get; init; }

    [DataName("OfferPriority")]
    public int Priority { get; init; }

    /// <summary>Only 1 switches the offer on.</summary>
    [DataName("Active")]
    public int IsActive { get; init; }

    /// <summary>Offers with one id make a series, in the order of their rows.</summary>
    public string GroupID { get; init; } = "";

    /// <summary>Whether the series appears one after another ("Consecutive") or together ("Simultaneous").</summary>
    public string GroupType { get; init; } = "";

    /// <summary>It comes back every day with other contents, from ShopOfferDaily.csv.</summary>
    public bool DailyOffer { get; init; }
}

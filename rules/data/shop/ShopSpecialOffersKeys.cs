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

    public float Discount { get; init; }

    [DataName("ArtSplash")]
    public string UIIDSplash { get; init; } = "";

    [DataName("ArtShop")]
    public string UIIDShop { get; init; } = "";

    [DataName("TurnOnEvent")]
    public string TurnOnEventKey { get; init; } = "";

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

    public string GroupID { get; init; } = "";
    public string GroupType { get; init; } = "";
    public bool DailyOffer { get; init; }
}

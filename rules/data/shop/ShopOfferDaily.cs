namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One item of a daily offer, for one day and one dungeon level.</summary>
public sealed class ShopOfferDaily : BaseItem, IGenericContent
{
    [Indexed]
    public string Key { get; init; } = "";

    /// <summary>
    /// The number of the offer in the daily rotation, beginning with 1. Each day, players get the offer with the next number.
    /// </summary>
    public int OfferIndex { get; init; }

    /// <summary>
    /// The dungeon level that players must have reached to get this item. They then no longer get the items for lower levels.
    /// </summary>
    public int MapDifficulty { get; init; }

    /// <summary>The position of the item within the offer, from 1 to 4. The game only validates it.</summary>
    public int ContentSlot { get; init; }

    [DataName("ContentType")]
    public string ItemType { get; init; } = "";

    [DataName("ContentKey")]
    public string ItemKey { get; init; } = "";

    [DataName("ContentAmount"), Within(1)]
    public int ItemAmount { get; init; }

    [DataName("ContentRarity")]
    public RarityEnum ItemRarity { get; init; }
}

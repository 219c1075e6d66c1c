namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One part of a daily offer, such as an item or an amount of gems, for one day and one dungeon level.</summary>
public sealed class ShopOfferDaily : BaseItem, IGenericContent
{
    [Indexed]
    public string Key { get; init; } = "";

    /// <summary>
    /// The number of the offer in the daily rotation, beginning with 1. Each day, players get the offer with the next number.
    /// </summary>
    public int OfferIndex { get; init; }

    /// <summary>
    /// The dungeon level that players must have reached to get this part. They then no longer get the parts for lower levels.
    /// </summary>
    public int MapDifficulty { get; init; }

    /// <summary>The position of this part within the offer, from 1 to 4. The game only validates it.</summary>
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

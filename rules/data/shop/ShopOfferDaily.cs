namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a daily offer holds on one day at one dungeon level.</summary>
public sealed class ShopOfferDaily : BaseItem, IGenericContent
{
    [Indexed]
    public string Key { get; init; } = "";

    /// <summary>The day of the rotation, counted from 1.</summary>
    public int OfferIndex { get; init; }

    /// <summary>The dungeon level from which a player gets these rows in place of easier ones.</summary>
    public int MapDifficulty { get; init; }

    /// <summary>The place within the offer, from 1 to 4.</summary>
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

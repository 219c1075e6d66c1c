namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a daily offer holds on one day at one dungeon level.</summary>
public sealed class ShopOfferDaily : BaseItem, IGenericContent
{
    [Indexed]
    public string Key { get; init; } = "";

    public int OfferIndex { get; init; }
    public int MapDifficulty { get; init; }
    public int ContentSlot { get; init; }

    [DataName("ContentType")]
    public string ItemType { get; init; } = "";

    [DataName("ContentKey")]
    public string ItemKey { get; init; } = "";

    [DataName("ContentAmount")]
    public int ItemAmount { get; init; }

    [DataName("ContentRarity")]
    public RarityEnum ItemRarity { get; init; }
}

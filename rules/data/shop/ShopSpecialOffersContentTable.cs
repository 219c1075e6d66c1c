namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One part of a special offer, such as an item, a hero or an amount of gems.</summary>
public sealed class ShopSpecialOffersContentTable : BaseItem, IGenericContent
{
    [Indexed]
    public string Key { get; init; } = "";

    public string ItemType { get; init; } = "";
    public string ItemKey { get; init; } = "";

    [Within(1)]
    public int ItemAmount { get; init; }

    public RarityEnum ItemRarity { get; init; }
}

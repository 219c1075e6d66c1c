namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a special offer holds.</summary>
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

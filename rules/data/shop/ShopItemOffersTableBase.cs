namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns of a generated offer that may sell any kind of item.</summary>
public abstract class ShopItemOffersTableBase : ShopOffersTableBase
{
    /// <summary>The kind of item, such as "Designs" or "Service".</summary>
    public string ItemType { get; init; } = "";

    public string ItemKey { get; init; } = "";

    [Within(1)]
    public int ItemAmount { get; init; }

    public RarityEnum Rarity { get; init; }
}

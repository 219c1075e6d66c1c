namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The common columns of the tables from which the shop selects random offers with different types of items.</summary>
public abstract class ShopItemOffersTableBase : ShopOffersTableBase
{
    /// <summary>The type of item, such as "Designs" or "Service".</summary>
    public string ItemType { get; init; } = "";

    public string ItemKey { get; init; } = "";

    [Within(1)]
    public int ItemAmount { get; init; }

    public RarityEnum Rarity { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of a resource.</summary>
public sealed class ShopResourcesTable : ShopOffersTableBase
{
    [DataName("Resource")]
    public ResourceEnum ResourceType { get; init; }

    /// <summary>A fraction of the store's capacity.</summary>
    [Within(0.01)]
    public float Amount { get; init; }

    /// <summary>Only shown.</summary>
    public RarityEnum Rarity { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of a resource in the shop. Its amount depends on the player's storage capacity.</summary>
public sealed class ShopResourcesTable : ShopOffersTableBase
{
    [DataName("Resource")]
    public ResourceEnum ResourceType { get; init; }

    /// <summary>The offered amount, as a share of the player's storage capacity. 1 is the whole capacity.</summary>
    [Within(0.01)]
    public float Amount { get; init; }

    /// <summary>The rarity that the shop displays. It has no other effect.</summary>
    public RarityEnum Rarity { get; init; }
}

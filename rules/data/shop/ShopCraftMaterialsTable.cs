namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer in the shop that depends on the level of the workshop.</summary>
public sealed class ShopCraftMaterialsTable : ShopItemOffersTableBase
{
    /// <summary>The required workshop level. 0 means that the offer never appears.</summary>
    [DataName("OfferForgeUnlockLvL")]
    public int ForgeUnlockLevel { get; init; }
}

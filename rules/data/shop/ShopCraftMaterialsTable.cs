namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer that depends on the level of the workshop.</summary>
public sealed class ShopCraftMaterialsTable : ShopItemOffersTableBase
{
    /// <summary>0 means never.</summary>
    [DataName("OfferForgeUnlockLvL")]
    public int ForgeUnlockLevel { get; init; }
}

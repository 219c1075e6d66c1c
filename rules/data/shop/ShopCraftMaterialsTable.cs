namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer that the shop contains only if the workshop has reached a certain level.</summary>
public sealed class ShopCraftMaterialsTable : ShopItemOffersTableBase
{
    /// <summary>The required workshop level. 0 means that the offer never appears.</summary>
    [DataName("OfferForgeUnlockLvL")]
    public int ForgeUnlockLevel { get; init; }
}

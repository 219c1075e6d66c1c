using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what the shop sells to a workshop of the right level, which must be one that can be reached.</summary>
public sealed class ShopCraftMaterialsReceiver()
    : GoodsReceiver<ShopCraftMaterialsTable>("ShopCraftMaterials.csv", OfferContentFactory.Create)
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (ShopCraftMaterialsTable row in Items)
            ValidationHelper.ValidateForgeLevel(row.ForgeUnlockLevel, row.At(nameof(row.ForgeUnlockLevel)), stuff, AddFlaw);
    }
}

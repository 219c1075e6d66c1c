using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the offers that need a certain workshop level. Players must be able to reach this level.</summary>
public sealed class ShopCraftMaterialsReceiver()
    : GoodsReceiver<ShopCraftMaterialsTable>("ShopCraftMaterials.csv", OfferContentFactory.Create)
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (ShopCraftMaterialsTable row in Items)
            ValidationHelper.ValidateWorkshopLevel(row.ForgeUnlockLevel, row.At(nameof(row.ForgeUnlockLevel)), stuff, AddBuildError);
    }
}

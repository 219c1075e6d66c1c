/*
 * Converts what a recipe produces, for recipes as well as for blueprint items. The product type
 * selects the class, and only the fields of that kind are read. Mods go back to ItemFactory for
 * their bonuses.
 */
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about the products of recipes to the client's products.</summary>
    public static class ProductFactory
    {
        public static Product Create(Msg.ReceptProduct product)
        {
            string key = product.ItemKey;
            RarityEnum rarity = (RarityEnum)product.Rarity;
            // The type is kept in a variable so that the exception text can name the rejected
            // value.
            var kind = (ReceiptProductType)product.ProductType;
            // A car upgrade is identified by UpgradeKey, not by ItemKey, and has no rarity; a
            // quest item has none either. Bonuses are needed only for a mod.
            return kind.OrThrow(_ => new NotSupportedException($"{kind} is not supported")) switch
            {
                ReceiptProductType.CraftMaterial => new CraftMaterialProduct(key, rarity),
                ReceiptProductType.Equipment => new EquipmentProduct(key, (EquipmentSlotEnum)product.Slot, product.EquipmentType, rarity),
                ReceiptProductType.Mod =>
                    new ModProduct(key, (ModTypeEnum)product.ModType, ItemFactory.GetModBonuses(product.Bonuses), rarity),
                ReceiptProductType.QuestItem => new QuestItemProduct(key, product.GraphicsKey),
                ReceiptProductType.UniqueEquipment => new UniqueEquipmentProduct(key, rarity),
                ReceiptProductType.CarUpgrade =>
                    new CarUpgradeProduct(
                        product.UpgradeKey, (CarStatsEnum)product.UpgradeType, product.UpgradeLevel, product.UpgradeAmount),
            };
        }
    }
}

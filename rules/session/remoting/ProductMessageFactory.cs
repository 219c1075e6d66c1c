/*
 * Describes what a recipe makes, using one message class for all kinds of product. ProductType
 * tells the reader which fields are filled. Blueprint items and recipes both use this method, and
 * mods call back into ItemMessageFactory for their bonuses, which are shared messages and must not
 * be changed here.
 */
namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Converts the product of a recipe to a message.</summary>
public static class ProductMessageFactory
{
    /// <summary>
    /// Each arm sets only the fields that its product has, and the others keep their defaults. A
    /// quest item is sent without a rarity, and a car upgrade has an UpgradeKey but no ItemKey, so
    /// ProductType must be read first. A product class without an arm throws.
    /// </summary>
    public static ReceptProduct Create(Product product) => product switch
    {
        UniqueEquipmentProduct unique => new()
        {
            ProductType = (int)ReceiptProductType.UniqueEquipment,
            ItemKey = unique.ItemKey,
            Rarity = (int)unique.Rarity,
        },
        QuestItemProduct questItem => new()
        {
            ProductType = (int)ReceiptProductType.QuestItem,
            ItemKey = questItem.ItemKey,
            GraphicsKey = questItem.GraphicsKey,
        },
        CraftMaterialProduct material => new()
        {
            ProductType = (int)ReceiptProductType.CraftMaterial,
            ItemKey = material.ItemKey,
            Rarity = (int)material.Rarity,
        },
        ModProduct mod => new()
        {
            ProductType = (int)ReceiptProductType.Mod,
            ItemKey = mod.ItemKey,
            ModType = (int)mod.ModType,
            Bonuses = ItemMessageFactory.GetModBonuses(mod.Bonuses),
            Rarity = (int)mod.Rarity,
        },
        EquipmentProduct equipment => new()
        {
            ProductType = (int)ReceiptProductType.Equipment,
            ItemKey = equipment.ItemKey,
            Slot = (int)equipment.Slot,
            EquipmentType = equipment.EquipmentType,
            Rarity = (int)equipment.Rarity,
        },
        CarUpgradeProduct upgrade => new()
        {
            ProductType = (int)ReceiptProductType.CarUpgrade,
            UpgradeKey = upgrade.UpgradeKey,
            UpgradeType = (int)upgrade.UpgradeType,
            UpgradeLevel = upgrade.UpgradeLevel,
            UpgradeAmount = upgrade.UpgradeAmount,
        },
        _ => throw new NotSupportedException($"{product.GetType()} is not supported"),
    };
}

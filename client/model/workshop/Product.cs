/*
 * Describes what a recipe yields, as immutable records compared by value. Product gives
 * DrawingTypeEnum.Special as the drawing type, and the quest item, unique equipment and car
 * upgrade records keep it, while the material, mod and equipment records override it. Records
 * built on ItemProduct carry an item key; CarUpgradeProduct derives straight from Product and has
 * an upgrade key instead.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <inheritdoc cref="IProduct"/>
public abstract record Product : IProduct
{
    public virtual DrawingTypeEnum DrawingType => DrawingTypeEnum.Special;
}

public abstract record ItemProduct(string ItemKey) : Product, IItemProduct;

public sealed record CraftMaterialProduct(string ItemKey, RarityEnum Rarity) : ItemProduct(ItemKey), ICraftMaterialProduct
{
    public override DrawingTypeEnum DrawingType => DrawingTypeEnum.Material;
}

public sealed record EquipmentProduct(string ItemKey, EquipmentSlotEnum Slot, string EquipmentType, RarityEnum Rarity)
    : ItemProduct(ItemKey), IEquipmentProduct
{
    /// <summary>
    /// Derived from the slot on each read, so Jewelry gives Accessory. Talisman has no drawing type
    /// and throws NotSupportedException, so a caller must not read this property for a talisman.
    /// </summary>
    public override DrawingTypeEnum DrawingType => Slot.OrThrow(NotSupported) switch
    {
        EquipmentSlotEnum.Weapon => DrawingTypeEnum.Weapon,
        EquipmentSlotEnum.Armor => DrawingTypeEnum.Armor,
        EquipmentSlotEnum.Jewelry => DrawingTypeEnum.Accessory,
        EquipmentSlotEnum.Talisman => throw NotSupported(Slot),
    };

    private static NotSupportedException NotSupported(EquipmentSlotEnum slot) =>
        new($"{slot} is not supported in EquipmentDrawingModel.GetDrawingType");
}

public sealed record ModProduct(string ItemKey, ModTypeEnum ModType, IModBonuses Bonuses, RarityEnum Rarity)
    : ItemProduct(ItemKey), IModProduct
{
    public override DrawingTypeEnum DrawingType => DrawingTypeEnum.Mod;
}

public sealed record QuestItemProduct(string ItemKey, string GraphicsKey) : ItemProduct(ItemKey), IQuestItemProduct;

public sealed record UniqueEquipmentProduct(string ItemKey, RarityEnum Rarity) : ItemProduct(ItemKey), IUniqueEquipmentProduct;

public sealed record CarUpgradeProduct(string UpgradeKey, CarStatsEnum UpgradeType, int UpgradeLevel, int UpgradeAmount)
    : Product, ICarUpgradeProduct;

namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A product that is an item. After crafting, it is added to the warehouse.</summary>
public abstract class ItemProduct(string itemKey) : Product
{
    public string ItemKey { get; } = !string.IsNullOrEmpty(itemKey) ? itemKey : throw new ArgumentException(nameof(itemKey));
}

/// <summary>Common equipment of one rarity, as the product of a recipe.</summary>
public sealed class EquipmentProduct(string itemKey, EquipmentSlotEnum slot, string equipmentType, RarityEnum rarity) : ItemProduct(itemKey)
{
    public EquipmentSlotEnum Slot => slot;

    public string EquipmentType => equipmentType;

    public RarityEnum Rarity => rarity;
}

/// <summary>A unique piece of equipment, as the product of a recipe.</summary>
public sealed class UniqueEquipmentProduct(string itemKey, RarityEnum rarity) : ItemProduct(itemKey)
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A mod, as the product of a recipe.</summary>
public sealed class ModProduct(string itemKey, ModTypeEnum modType, AffixBonuses bonuses, RarityEnum rarity) : ItemProduct(itemKey)
{
    public ModTypeEnum ModType => modType;

    public AffixBonuses Bonuses => bonuses;

    public RarityEnum Rarity => rarity;
}

/// <summary>A crafting material, as the product of a recipe.</summary>
public sealed class CraftMaterialProduct(string itemKey, RarityEnum rarity) : ItemProduct(itemKey)
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A quest item, as the product of a recipe.</summary>
public sealed class QuestItemProduct(string itemKey, string graphicsKey) : ItemProduct(itemKey)
{
    public string GraphicsKey => graphicsKey;
}

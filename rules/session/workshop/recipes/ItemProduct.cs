namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A product that is added to the warehouse.</summary>
public abstract class ItemProduct(string itemKey) : Product
{
    public string ItemKey { get; } = !string.IsNullOrEmpty(itemKey) ? itemKey : throw new ArgumentException(nameof(itemKey));
}

/// <summary>Common equipment of one rarity.</summary>
public sealed class EquipmentProduct(string itemKey, EquipmentSlotEnum slot, string equipmentType, RarityEnum rarity) : ItemProduct(itemKey)
{
    public EquipmentSlotEnum Slot => slot;

    public string EquipmentType => equipmentType;

    public RarityEnum Rarity => rarity;
}

/// <summary>A unique piece of equipment.</summary>
public sealed class UniqueEquipmentProduct(string itemKey, RarityEnum rarity) : ItemProduct(itemKey)
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A mod.</summary>
public sealed class ModProduct(string itemKey, ModTypeEnum modType, AffixBonuses bonuses, RarityEnum rarity) : ItemProduct(itemKey)
{
    public ModTypeEnum ModType => modType;

    public AffixBonuses Bonuses => bonuses;

    public RarityEnum Rarity => rarity;
}

/// <summary>A crafting material.</summary>
public sealed class CraftMaterialProduct(string itemKey, RarityEnum rarity) : ItemProduct(itemKey)
{
    public RarityEnum Rarity => rarity;
}

/// <summary>A quest item.</summary>
public sealed class QuestItemProduct(string itemKey, string graphicsKey) : ItemProduct(itemKey)
{
    public string GraphicsKey => graphicsKey;
}

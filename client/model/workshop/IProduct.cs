using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>The product of a recipe: an item or a car upgrade.</summary>
public interface IProduct
{
    /// <summary>The workshop tab that lists the recipe, unless it is a blueprint. Blueprints have their own tab.</summary>
    DrawingTypeEnum DrawingType { get; }
}

public interface IItemProduct : IProduct
{
    string ItemKey { get; }
}

public interface ICraftMaterialProduct : IItemProduct
{
    RarityEnum Rarity { get; }
}

public interface IEquipmentProduct : IItemProduct
{
    EquipmentSlotEnum Slot { get; }
    string EquipmentType { get; }
    RarityEnum Rarity { get; }
}

public interface IModProduct : IItemProduct
{
    ModTypeEnum ModType { get; }
    IModBonuses Bonuses { get; }
    RarityEnum Rarity { get; }
}

public interface IQuestItemProduct : IItemProduct
{
    string GraphicsKey { get; }
}

public interface IUniqueEquipmentProduct : IItemProduct
{
    RarityEnum Rarity { get; }
}

public interface ICarUpgradeProduct : IProduct
{
    string UpgradeKey { get; }
    CarStatsEnum UpgradeType { get; }

    /// <summary>The level that the car's stat has after the upgrade. Before the upgrade, the stat must be one level lower.</summary>
    int UpgradeLevel { get; }

    int UpgradeAmount { get; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item of common equipment. Its bonuses depend on its rarity and on the mods with which it is crafted.</summary>
public sealed class EquipmentCommonTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public EquipmentSlotEnum Slot { get; init; }

    /// <summary>
    /// The type of the item, such as a rifle or a vest. A hero can wear only one item of each type, and a weapon must match his class.
    /// </summary>
    public string Type { get; init; } = "";

    [DataName("ResourceSalvageType")]
    public ResourceEnum SalvageResourceType { get; init; }

    [DataName("ResourceAmount"), Within(1)]
    public int SalvageResourceAmount { get; init; }

    /// <summary>The key of the price for reforging the item. CraftReforgeCost.csv contains these prices.</summary>
    public string ReforgeRecipe { get; init; } = "";
}

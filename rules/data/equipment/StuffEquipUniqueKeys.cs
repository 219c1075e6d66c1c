namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item of unique equipment, with its perk and its recipe for reforging.</summary>
public sealed class StuffEquipUniqueKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public EquipmentSlotEnum Slot { get; init; }
    [RefersTo<EquipmentCommonTable>(nameof(EquipmentCommonTable.Type))]
    public string Type { get; init; } = "";
    public RarityEnum Rarity { get; init; }

    /// <summary>The basic fire power that the item gives without its affixes.</summary>
    public int Power { get; init; }

    /// <summary>The key of a perk, or "None".</summary>
    public string Perk { get; init; } = "";

    /// <summary>Not used, because <see cref="ReforgeRecipe"/> defines the price for reforging.</summary>
    public float ReforgeCostParts { get; init; }

    /// <summary>Not used, because <see cref="ReforgeRecipe"/> defines the price for reforging.</summary>
    public float ReforgeCostHard { get; init; }

    public ResourceEnum ResourceSalvageType { get; init; }

    /// <summary>The amount of the resource that players get for recycling the item.</summary>
    [Within(1)]
    public int ResourceAmount { get; init; }

    public string GraphicsKey { get; init; } = "";

    /// <summary>The key of the price for reforging the item. CraftReforgeCost.csv contains these prices.</summary>
    public string ReforgeRecipe { get; init; } = "";
}

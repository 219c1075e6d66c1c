namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A piece of unique equipment.</summary>
public sealed class StuffEquipUniqueKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public EquipmentSlotEnum Slot { get; init; }
    [RefersTo<EquipmentCommonTable>(nameof(EquipmentCommonTable.Type))]
    public string Type { get; init; } = "";
    public RarityEnum Rarity { get; init; }

    /// <summary>The middle of the fire power that can be rolled; 0 for what is no weapon.</summary>
    public int Power { get; init; }

    /// <summary>The key of a perk, or "None".</summary>
    public string Perk { get; init; } = "";

    /// <summary>Not read: see the recipe.</summary>
    public float ReforgeCostParts { get; init; }

    /// <summary>Not read: see the recipe.</summary>
    public float ReforgeCostHard { get; init; }

    public ResourceEnum ResourceSalvageType { get; init; }

    /// <summary>What recycling gives.</summary>
    [Within(1)]
    public int ResourceAmount { get; init; }

    public string GraphicsKey { get; init; } = "";

    /// <summary>The key of its price in CraftReforgeCost.csv.</summary>
    public string ReforgeRecipe { get; init; } = "";
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A piece of common equipment.</summary>
public sealed class EquipmentCommonTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public EquipmentSlotEnum Slot { get; init; }

    /// <summary>What of one type a hero wears only once. The type of a weapon must be that of his class.</summary>
    public string Type { get; init; } = "";

    [DataName("ResourceSalvageType")]
    public ResourceEnum SalvageResourceType { get; init; }

    [DataName("ResourceAmount"), Within(1)]
    public int SalvageResourceAmount { get; init; }

    /// <summary>The key of its price in CraftReforgeCost.csv.</summary>
    public string ReforgeRecipe { get; init; } = "";
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A piece of common equipment.</summary>
public sealed class EquipmentCommonTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public EquipmentSlotEnum Slot { get; init; }
    public string Type { get; init; } = "";

    [DataName("ResourceSalvageType")]
    public ResourceEnum SalvageResourceType { get; init; }

    [DataName("ResourceAmount")]
    public int SalvageResourceAmount { get; init; }

    public string ReforgeRecipe { get; init; } = "";
}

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
    public int Power { get; init; }
    public string Perk { get; init; } = "";
    public float ReforgeCostParts { get; init; }
    public float ReforgeCostHard { get; init; }
    public ResourceEnum ResourceSalvageType { get; init; }
    public int ResourceAmount { get; init; }
    public string GraphicsKey { get; init; } = "";
    public string ReforgeRecipe { get; init; } = "";
}

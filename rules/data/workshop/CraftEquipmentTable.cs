namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design, with which players can craft equipment any number of times.</summary>
public sealed class CraftEquipmentTable : BaseItem, ICraftTable, IReceiptMap
{
    [Unique]
    public string Key { get; init; } = "";

    public DrawingType DrawingType { get; init; }

    [DataName("KeyEquipment")]
    [RefersTo<EquipmentCommonTable>]
    public string EquipmentKey { get; init; } = "";

    [DataName("KeyRecipe")]
    [RefersTo<CraftTypesRecipesTable>]
    public string RecipeKey { get; init; } = "";

    /// <summary>The maximum number of mods in this equipment, if players craft it with the design or find it in a location.</summary>
    public int ModAmount { get; init; }

    /// <summary>The workshop level that unlocks the design, or 0 if no level does.</summary>
    public int ForgeLevel { get; init; }

    public RarityEnum Rarity { get; init; }
}

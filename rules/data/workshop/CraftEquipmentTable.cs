namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A design from which equipment can be made again and again.</summary>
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

    /// <summary>How many mods can be built in.</summary>
    public int ModAmount { get; init; }

    /// <summary>The workshop level that teaches it.</summary>
    public int ForgeLevel { get; init; }

    public RarityEnum Rarity { get; init; }
}

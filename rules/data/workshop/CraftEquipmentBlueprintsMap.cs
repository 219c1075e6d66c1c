namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A blueprint, with which players can craft equipment once.</summary>
public sealed class CraftEquipmentBlueprintsMap : BaseItem, IBlueprintMap
{
    [Unique]
    public string Key { get; init; } = "";

    [DataName("KeyEquipment")]
    public string ItemKey { get; init; } = "";

    [DataName("KeyRecipe")]
    [RefersTo<CraftTypesRecipesTable>]
    public string RecipeKey { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The maximum number of mods in the crafted equipment.</summary>
    public int ModAmount { get; init; }

    /// <summary>The coins that players get for recycling the blueprint.</summary>
    [DataName("SalvagePayout")]
    public int SalvageSoft { get; init; }

    public DrawingType DrawingType { get; init; }
}

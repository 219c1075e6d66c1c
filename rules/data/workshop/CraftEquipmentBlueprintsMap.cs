namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A blueprint from which equipment can be made once.</summary>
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

    /// <summary>How many mods can be built in.</summary>
    public int ModAmount { get; init; }

    /// <summary>The coins that recycling gives.</summary>
    [DataName("SalvagePayout")]
    public int SalvageSoft { get; init; }

    public DrawingType DrawingType { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A blueprint, with which players can craft an item once.</summary>
public sealed class CraftItemBlueprintMap : BaseItem, IBlueprintMap
{
    [Unique]
    public string Key { get; init; } = "";

    public string ItemKey { get; init; } = "";

    [DataName("ItemRecipe")]
    public string RecipeKey { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The table contains this column, but the game does not use it.</summary>
    public int CraftMany { get; init; }

    /// <summary>The coins that players get for recycling the blueprint.</summary>
    [DataName("SalvageAmount")]
    public int SalvageSoft { get; init; }

    /// <summary>Players get the blueprint when they upgrade their workshop to this level.</summary>
    public int ForgeLevel { get; init; }

    public DrawingType DrawingType { get; init; }
}

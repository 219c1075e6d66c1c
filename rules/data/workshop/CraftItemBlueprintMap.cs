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

    /// <summary>An unused column of the table. The game only checks that its value is not negative.</summary>
    public int CraftMany { get; init; }

    /// <summary>The coins that players get for recycling the blueprint.</summary>
    [DataName("SalvageAmount")]
    public int SalvageSoft { get; init; }

    /// <summary>The workshop level at which players get the blueprint for free, or 0 if no level gives it.</summary>
    public int ForgeLevel { get; init; }

    public DrawingType DrawingType { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One ingredient for crafting equipment of one rarity.</summary>
public sealed class CraftTypesRecipesTable : IngredientRow
{
    [Indexed, DataName("RecipeKey")]
    public string Type { get; init; } = "";

    public RarityEnum Rarity { get; init; }
}

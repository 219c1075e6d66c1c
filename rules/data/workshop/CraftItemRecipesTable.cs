namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One ingredient for crafting an item.</summary>
public sealed class CraftItemRecipesTable : IngredientRow
{
    [Indexed, DataName("KeyRecipe")]
    public string RecipeKey { get; init; } = "";
}

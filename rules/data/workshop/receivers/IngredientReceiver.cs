namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the ingredients of recipes. Each ingredient must exist. Otherwise, the server could not create the recipe, and requests that need
/// it would fail.
/// </summary>
public abstract class IngredientReceiver<T>(string fileName) : FileReceiver<T>(fileName) where T : IngredientRow, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (T row in Items)
            TryBuild(row.At(nameof(row.IngredientKey)), () => PriceFactory.Create(row, stuff));
    }
}

public sealed class CraftTypesRecipesTableReceiver() : IngredientReceiver<CraftTypesRecipesTable>("CraftEquipmentRecipes.csv");

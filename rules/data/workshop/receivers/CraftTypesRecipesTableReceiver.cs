namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the recipes for equipment. Those of designs need ingredients for every rarity that the workshop can unlock. Those of blueprints do
/// not, because the blueprint itself is an ingredient.
/// </summary>
public sealed class CraftTypesRecipesTableReceiver() : IngredientReceiver<CraftTypesRecipesTable>("CraftEquipmentRecipes.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        IEnumerable<RarityEnum> unlocked = stuff.GlobalVariables.Craft.Values.Keys.Prepend(RarityEnum.Common);
        HashSet<string> designed = [.. stuff.Get<CraftEquipmentTable>().Select(design => design.RecipeKey)];
        foreach (IGrouping<string, CraftTypesRecipesTable> recipe in Items.GroupBy(row => row.Type))
        {
            if (!designed.Contains(recipe.Key)) continue;

            RarityEnum[] missing = [.. unlocked.Except(recipe.Select(row => row.Rarity))];
            if (missing.Length > 0)
            {
                AddBuildError(
                    recipe.First().At(nameof(CraftTypesRecipesTable.Rarity)),
                    $"{recipe.Key} has no ingredients for {string.Join(", ", missing)}. ");
            }
        }
    }
}

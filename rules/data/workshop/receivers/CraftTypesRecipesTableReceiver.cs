namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the recipes for equipment. Each needs ingredients for every rarity that the workshop can unlock.</summary>
public sealed class CraftTypesRecipesTableReceiver() : IngredientReceiver<CraftTypesRecipesTable>("CraftEquipmentRecipes.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        IEnumerable<RarityEnum> unlocked = stuff.GlobalVariables.Craft.Values.Keys.Prepend(RarityEnum.Common);
        foreach (IGrouping<string, CraftTypesRecipesTable> recipe in Items.GroupBy(row => row.Type))
        {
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

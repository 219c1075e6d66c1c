namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the recipes of items. Nobody could make the first of something that needs itself.</summary>
public sealed class CraftItemRecipesTableReceiver() : IngredientReceiver<CraftItemRecipesTable>("CraftItemRecipes.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        HashSet<(string Recipe, string Product)> made =
        [
            .. stuff.Get<CraftItemTable>().Select(design => (design.RecipeKey, design.ItemKey)),
            .. stuff.Get<CraftItemBlueprintMap>().Select(plan => (plan.RecipeKey, plan.ItemKey)),
        ];
        foreach (CraftItemRecipesTable row in Items.Where(row => made.Contains((row.RecipeKey, row.IngredientKey))))
            AddFlaw(row.At(nameof(row.IngredientKey)), $"{row.RecipeKey} needs {row.IngredientKey}, which it makes. ");
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the recipes for items. A recipe must not need its own product, because players would need one to craft one.</summary>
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
            AddBuildError(row.At(nameof(row.IngredientKey)), $"The recipe {row.RecipeKey} needs its own product {row.IngredientKey}. ");
    }
}

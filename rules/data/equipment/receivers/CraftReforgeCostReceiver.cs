namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the prices for reforging. At every rarity, a price has one or two parts.</summary>
public sealed class CraftReforgeCostReceiver() : FileReceiver<CraftReforgeCost>("CraftReforgeCost.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (CraftReforgeCost row in Items.Where(row => !HasKnownIngredient(row)))
        {
            AddError(
                row.At(nameof(row.IngredientKey)),
                $"CraftReforgeCost: {row.Key} {row.Rarity} has wrong {row.IngredientType} - `{row.IngredientKey}`");
        }

        foreach (IGrouping<string, CraftReforgeCost> recipe in Items.GroupBy(row => row.Key))
        {
            Place place = recipe.First().At(nameof(CraftReforgeCost.Key));
            foreach (RarityEnum rarity in ValidationHelper.Rarities)
            {
                int parts = recipe.Count(row => row.Rarity == rarity);
                if (parts == 0) AddError(place, $"CraftReforgeCost: recipe `{recipe.Key}` dont have cost items for `{rarity}` rarity");
                if (parts > 2) AddError(place, $"CraftReforgeCost: recipe `{recipe.Key}` has unnecessary cost items for `{rarity}` rarity");
            }
        }
    }

    private static bool HasKnownIngredient(CraftReforgeCost row) => row.IngredientType switch
    {
        PriceTypeEnum.Currency => Enum.TryParse<CurrencyEnum>(row.IngredientKey, ignoreCase: true, out _),
        PriceTypeEnum.Resource => Enum.TryParse<ResourceEnum>(row.IngredientKey, ignoreCase: true, out _),
        _ => true,
    };
}

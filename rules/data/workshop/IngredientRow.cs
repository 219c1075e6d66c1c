namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns of one ingredient of a recipe.</summary>
public abstract class IngredientRow : BaseItem, IRecipeTableItem
{
    public PriceTypeEnum IngredientType { get; init; }
    public string IngredientKey { get; init; } = "";

    [Within(1)]
    public int IngredientAmount { get; init; }
}

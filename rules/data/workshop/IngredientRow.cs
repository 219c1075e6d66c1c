namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The common columns of all tables that contain one ingredient of a recipe in each row.</summary>
public abstract class IngredientRow : BaseItem, IRecipeTableItem
{
    public PriceTypeEnum IngredientType { get; init; }
    public string IngredientKey { get; init; } = "";

    [Within(1)]
    public int IngredientAmount { get; init; }
}

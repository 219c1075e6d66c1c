namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One ingredient of a recipe or one part of a price.</summary>
public interface IRecipeTableItem
{
    PriceTypeEnum IngredientType { get; }

    /// <summary>The name of a currency or resource, or the key of an item. Currencies and resources are case-insensitive.</summary>
    string IngredientKey { get; }

    int IngredientAmount { get; }
}

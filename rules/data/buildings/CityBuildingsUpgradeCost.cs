namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One part of the price of a building's upgrade.</summary>
[NeedsRows]
public sealed class CityBuildingsUpgradeCost : BaseItem, IRecipeTableItem
{
    [Indexed]
    public BuildingUpgradeType BuildingKey { get; init; }

    /// <summary>The level that the building reaches with the upgrade.</summary>
    public int BuildingLevel { get; init; }

    [DataName("ItemType")]
    public PriceTypeEnum IngredientType { get; init; }

    [DataName("ItemKey")]
    public string IngredientKey { get; init; } = "";

    [DataName("ItemAmount"), Within(1)]
    public int IngredientAmount { get; init; }
}

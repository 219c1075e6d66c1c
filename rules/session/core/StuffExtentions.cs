namespace Brassfold.Cinderlot.Lib;

/// <summary>Look-ups that span more than one row or table.</summary>
public static class StuffExtentions
{
    /// <summary>What it costs to raise a building to a level.</summary>
    public static Price GetUpgradeBuildingPrice(this IStuff stuff, BuildingUpgradeType building, int level) =>
        PriceFactory.Create(stuff.Get<CityBuildingsUpgradeCost>().WithKey(building).Where(row => row.BuildingLevel == level), stuff);

    /// <summary>What the n-th use of a service costs, in one currency if it takes several. Past its last row the price stays.</summary>
    public static Price GetServiceStuffPrice(this IStuff stuff, int counter, ServiceTypeEnum type, CurrencyEnum? currency = null)
    {
        if (counter < 1)
            throw new ArgumentOutOfRangeException(nameof(counter), $"You try get price StuffService with wrong index - {counter}");

        StuffService[] steps =
        [
            .. stuff.Get<StuffService>().WithKey(type)
                .Where(row => currency is null || row.Type == currency.ToString())
                .OrderBy(row => row.Index),
        ];
        return PriceFactory.Create(steps.ElementAt(Math.Min(counter, steps.Length) - 1));
    }

    /// <summary>The row of a blueprint of either kind, if there is one.</summary>
    public static IBlueprintMap? FindBlueprint(this IStuff stuff, string key) =>
        stuff.Get<CraftItemBlueprintMap>().Find(key) ?? (IBlueprintMap?)stuff.Get<CraftEquipmentBlueprintsMap>().Find(key);

    public static IBlueprintMap GetBlueprint(this IStuff stuff, string key) =>
        stuff.FindBlueprint(key)
        ?? throw new KeyNotFoundException(key + " blueprint not found in CraftItemBlueprintMap, CraftEquipmentBlueprintsMap");
}

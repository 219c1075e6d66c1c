namespace Brassfold.Cinderlot.Lib;

/// <summary>Finds prices and blueprints in the tables.</summary>
public static class StuffExtentions
{
    /// <summary>The price for upgrading a building to a level.</summary>
    public static Price GetUpgradeBuildingPrice(this IStuff stuff, BuildingUpgradeType building, int level) =>
        PriceFactory.Create(stuff.Get<CityBuildingsUpgradeCost>().WithKey(building).Where(row => row.BuildingLevel == level), stuff);

    /// <summary>
    /// The price for the n-th use of a service, or for a new car if the player has n cars. If players can pay in several currencies,
    /// <paramref name="currency"/> selects one. After the last table row, the price stays the same.
    /// </summary>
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

    /// <summary>Finds a blueprint for an item or for equipment. Returns null if there is none.</summary>
    public static IBlueprintMap? FindBlueprint(this IStuff stuff, string key) =>
        stuff.Get<CraftItemBlueprintMap>().Find(key) ?? (IBlueprintMap?)stuff.Get<CraftEquipmentBlueprintsMap>().Find(key);

    public static IBlueprintMap GetBlueprint(this IStuff stuff, string key) =>
        stuff.FindBlueprint(key)
        ?? throw new KeyNotFoundException(key + " blueprint not found in CraftItemBlueprintMap, CraftEquipmentBlueprintsMap");
}

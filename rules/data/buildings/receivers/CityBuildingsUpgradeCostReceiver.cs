namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the prices of building upgrades. Each level from 2 to the highest has a price with one or two parts.</summary>
public sealed class CityBuildingsUpgradeCostReceiver() : FileReceiver<CityBuildingsUpgradeCost>("CityBuildingsUpgradeCost.csv")
{
    private const int FirstUpgrade = 2;

    protected override void ValidateRules(IStuff stuff)
    {
        // Validates every price, because the client gets the price of each building's next level at login. If this price is invalid,
        // players who have reached the previous level cannot log in.
        foreach (CityBuildingsUpgradeCost row in Items)
            TryBuild(row.At(nameof(row.IngredientKey)), () => PriceFactory.Create(row, stuff));

        foreach (IGrouping<BuildingUpgradeType, CityBuildingsUpgradeCost> building in Items.GroupBy(row => row.BuildingKey))
        {
            Place place = building.First().At(nameof(CityBuildingsUpgradeCost.BuildingLevel));
            int min = building.Min(row => row.BuildingLevel);
            int max = building.Max(row => row.BuildingLevel);
            if (min != FirstUpgrade)
                AddError(place, $"Wrong minimum level {min} for building {building.Key} in CityBuildingsUpgradeCost. ");

            var wrongCounts =
                from level in Enumerable.Range(FirstUpgrade, Math.Max(max, 1) - 1)
                let parts = building.Count(row => row.BuildingLevel == level)
                where parts is not (1 or 2)
                select $"Wrong row count for {building.Key} {parts} on {level} level in CityBuildingsUpgradeCost. ";
            foreach (string wrongCount in wrongCounts.Take(ValidationHelper.MaxListedGaps))
                AddError(place, wrongCount);

            if (building.Key == BuildingUpgradeType.Barracks)
                RequireSameMaximum(place, max, "BaracksStaff", stuff.Get<StuffManorLevel>().Select(row => row.Level));
            if (building.Key == BuildingUpgradeType.Tavern)
                RequireSameMaximum(place, max, "TavernParams", stuff.Get<StuffTavernParam>().Select(row => row.Level));
        }
    }

    private void RequireSameMaximum(Place place, int priced, string table, IEnumerable<int> levels)
    {
        int described = levels.DefaultIfEmpty().Max();
        if (described != priced)
            AddError(place, $"Max level mismatch in tables {table} {described} and CityBuildingsUpgradeCost {priced}. ");
    }
}

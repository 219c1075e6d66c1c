namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the car upgrades. Each needs a price, and the levels of a stat must be complete.</summary>
public sealed class CraftCarUpgradeReceiver() : FileReceiver<CraftCarUpgradeTable>("CraftCarUpgrade.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (CraftCarUpgradeTable row in Items)
        {
            if (row.Key == "") AddError(row.At(nameof(row.Key)), "Empty Key found");
            if (row.Level < 1) AddError(row.At(nameof(row.Level)), "Level must be positive");
            if (!stuff.Get<CraftCarUpgradeCost>().Has(row.Key))
                AddError(row.At(nameof(row.Key)), $"{row.Key} not found in CraftCarUpgradeCost");
            ValidationHelper.ValidateWorkshopLevel(row.ForgeLevel, row.At(nameof(row.ForgeLevel)), stuff, AddBuildError);
        }

        // Each upgrade requires the previous level, so players could not get past a gap.
        foreach (IGrouping<CarStatsEnum, CraftCarUpgradeTable> stat in Items.Where(row => row.Level > 0).GroupBy(row => row.UpgradeType))
        {
            int below = 0;
            foreach (CraftCarUpgradeTable row in stat.OrderBy(row => row.Level))
            {
                if (row.Level != below + 1)
                    AddBuildError(row.At(nameof(row.Level)), $"{stat.Key} level {row.Level} does not follow {below}. ");
                below = row.Level;
            }
        }
    }
}

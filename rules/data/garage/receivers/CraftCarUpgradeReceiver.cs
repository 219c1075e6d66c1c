namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the car upgrades. Each needs a price.</summary>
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
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the prices of car upgrades. Every column must have a value.</summary>
public sealed class CraftCarUpgradeCostReceiver() : IngredientReceiver<CraftCarUpgradeCost>("CraftCarUpgradeCost.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        base.ValidateRules(stuff);
        foreach (CraftCarUpgradeCost row in Items)
        {
            if (row.UpgradeKey == "") AddError(row.At(nameof(row.UpgradeKey)), "Empty UpgradeKey found");
            if (row.IngredientKey == "") AddError(row.At(nameof(row.IngredientKey)), "IngredientKey is empty");
            if (row.IngredientAmount < 1) AddError(row.At(nameof(row.IngredientAmount)), "IngredientAmount must be positive");
        }
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the common equipment, all of which needs a price for reforging.</summary>
public sealed class EquipmentCommonTableReceiver() : FileReceiver<EquipmentCommonTable>("EquipmentCommon.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (EquipmentCommonTable row in Items.Where(row => !stuff.Get<CraftReforgeCost>().Has(row.ReforgeRecipe)))
        {
            AddError(
                row.At(nameof(row.ReforgeRecipe)),
                $"Common item `{row.Key}` with reforge recipe `{row.ReforgeRecipe}` dont have cost items");
        }
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the unique equipment, all of which needs a price for reforging.</summary>
public sealed class EquipUniqueKeysReceiver() : FileReceiver<StuffEquipUniqueKeys>("EquipmentUniqueKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffEquipUniqueKeys row in Items.Where(row => !stuff.Get<CraftReforgeCost>().Has(row.ReforgeRecipe)))
        {
            AddError(
                row.At(nameof(row.ReforgeRecipe)),
                $"Unique item `{row.Key}` with reforge recipe `{row.ReforgeRecipe}` dont have cost items");
        }
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the unique equipment. It must be possible to create each item, and each needs a price for reforging.</summary>
public sealed class EquipUniqueKeysReceiver() : FileReceiver<StuffEquipUniqueKeys>("EquipmentUniqueKeys.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        var factory = new ItemFactory(stuff);
        var ids = new IdGenerator();
        var random = new Random(1);
        foreach (StuffEquipUniqueKeys row in Items)
            TryBuild(row.At(nameof(row.Key)), () => factory.CreateUniqueEquipmentItem(row.Key, blacksmithLevel: 1, ids, random));

        foreach (StuffEquipUniqueKeys row in Items.Where(row => !stuff.Get<CraftReforgeCost>().Has(row.ReforgeRecipe)))
        {
            AddError(
                row.At(nameof(row.ReforgeRecipe)),
                $"Unique item `{row.Key}` with reforge recipe `{row.ReforgeRecipe}` dont have cost items");
        }
    }
}

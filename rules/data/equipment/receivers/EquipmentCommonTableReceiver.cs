namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the common equipment. It must be possible to create each item, and each needs a price for reforging.</summary>
public sealed class EquipmentCommonTableReceiver() : FileReceiver<EquipmentCommonTable>("EquipmentCommon.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        var factory = new ItemFactory(stuff);
        var ids = new IdGenerator();
        var random = new Random(1);
        foreach (EquipmentCommonTable row in Items)
        {
            TryBuild(
                row.At(nameof(row.Key)),
                () => factory.CreateCommonEquipmentItem(row.Key, RarityEnum.Common, modKeys: [], blacksmithLevel: 1, ids, random));
        }

        foreach (EquipmentCommonTable row in Items.Where(row => !stuff.Get<CraftReforgeCost>().Has(row.ReforgeRecipe)))
        {
            AddError(
                row.At(nameof(row.ReforgeRecipe)),
                $"Common item `{row.Key}` with reforge recipe `{row.ReforgeRecipe}` dont have cost items");
        }
    }
}

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the crafting materials and validates them by creating an item of each.</summary>
public sealed class CraftMaterialReceiver() : FileReceiver<StuffCraftMaterial>("CraftMaterials.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        var factory = new ItemFactory(stuff);
        var ids = new IdGenerator();
        foreach (StuffCraftMaterial row in Items)
            TryBuild(row.At(nameof(row.Key)), () => factory.CreateCraftMaterialItem(row.Key, 1, ids));
    }
}

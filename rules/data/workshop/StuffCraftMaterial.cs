namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A material for crafting.</summary>
public sealed class StuffCraftMaterial : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
    public int Weight { get; init; }
    public int BlacksmithExp { get; init; }
    public CraftMaterialTypes MaterialType { get; init; }
}

namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A material for crafting.</summary>
public sealed class StuffCraftMaterial : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>In the trunk of a car.</summary>
    public int Weight { get; init; }

    /// <summary>The experience that a unit used in a craft gives the blacksmith.</summary>
    public int BlacksmithExp { get; init; }

    public CraftMaterialTypes MaterialType { get; init; }
}

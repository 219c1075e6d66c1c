namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A crafting material, with its weight and the experience that the blacksmith gets for crafting with it.</summary>
public sealed class StuffCraftMaterial : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }

    /// <summary>The weight in a car's trunk.</summary>
    public int Weight { get; init; }

    /// <summary>The experience that the blacksmith gets for each unit in a recipe. Several items crafted at once count as one.</summary>
    public int BlacksmithExp { get; init; }

    public CraftMaterialTypes MaterialType { get; init; }
}

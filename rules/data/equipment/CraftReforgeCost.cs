namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One part of the price for reforging an item of one rarity.</summary>
public sealed class CraftReforgeCost : IngredientRow
{
    [Indexed]
    public string Key { get; init; } = "";

    public RarityEnum Rarity { get; init; }
}

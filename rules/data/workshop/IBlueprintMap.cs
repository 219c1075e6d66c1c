namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A blueprint: a recipe that is also an item and is consumed by crafting.</summary>
public interface IBlueprintMap : IReceiptMap
{
    string ItemKey { get; }
    string RecipeKey { get; }
    RarityEnum Rarity { get; }
    int SalvageSoft { get; }
    DrawingType DrawingType { get; }
}

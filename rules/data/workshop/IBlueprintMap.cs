namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A recipe that is also an item. Crafting uses it up.</summary>
public interface IBlueprintMap : IReceiptMap
{
    string ItemKey { get; }
    string RecipeKey { get; }
    RarityEnum Rarity { get; }
    int SalvageSoft { get; }
    DrawingType DrawingType { get; }
}

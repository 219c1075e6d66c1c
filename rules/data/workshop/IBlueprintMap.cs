namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A recipe that is itself an item and is used up by crafting.</summary>
public interface IBlueprintMap : IReceiptMap
{
    string ItemKey { get; }
    string RecipeKey { get; }
    RarityEnum Rarity { get; }
    int SalvageSoft { get; }
    DrawingType DrawingType { get; }
}

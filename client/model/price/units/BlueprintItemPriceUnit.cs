/*
 * Extends an item price with a graphics key and a drawing type, neither of which affects equality.
 */
namespace Brassfold.Cinderlot.Model.Price;

public sealed class BlueprintItemPriceUnit(string itemKey, RarityEnum rarity, string graphicsKey, int amount, DrawingEnum drawingType)
    : ItemPriceUnit(itemKey, rarity, amount), IBlueprintItemPriceUnit
{
    public string GraphicsKey { get; } = graphicsKey;

    public DrawingEnum DrawingType { get; } = drawingType;

    /// <summary>
    /// Replaces the pair of key and rarity from the base class, so blueprints that differ only in
    /// rarity are equal.
    /// </summary>
    protected override object Goods => ItemKey;

    public override string ToString() => $"{nameof(BlueprintItemPriceUnit)}: itemKey {ItemKey}, amount {Amount}";
}

/*
 * Extends an item price with a graphics key that equality ignores.
 */
namespace Brassfold.Cinderlot.Model.Price;

public sealed class QuestItemPriceUnit(string itemKey, RarityEnum rarity, string graphicsKey, int amount)
    : ItemPriceUnit(itemKey, rarity, amount), IQuestItemPriceUnit
{
    public string GraphicsKey { get; } = graphicsKey;

    /// <summary>
    /// Leaves out the rarity, unlike the base class, so the key alone identifies the goods.
    /// </summary>
    protected override object Goods => ItemKey;

    public override string ToString() => $"{nameof(QuestItemPriceUnit)}: itemKey {ItemKey}, amount {Amount}";
}

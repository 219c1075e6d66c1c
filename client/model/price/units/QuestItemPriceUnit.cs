namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price that the player pays with items of a quest.</summary>
public sealed class QuestItemPriceUnit(string itemKey, RarityEnum rarity, string graphicsKey, int amount)
    : ItemPriceUnit(itemKey, rarity, amount), IQuestItemPriceUnit
{
    public string GraphicsKey { get; } = graphicsKey;

    protected override object Goods => ItemKey;

    public override string ToString() => $"{nameof(QuestItemPriceUnit)}: itemKey {ItemKey}, amount {Amount}";
}

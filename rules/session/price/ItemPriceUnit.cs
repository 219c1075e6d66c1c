namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>
/// A number of items with the same key, as a part of a price. The wallet uses only the key and the amount. The client uses the other
/// properties to show the items.
/// </summary>
public abstract class ItemPriceUnit(string itemKey, int amount) : QuantitativePriceUnit(amount)
{
    public string ItemKey { get; } =
        !string.IsNullOrEmpty(itemKey) ? itemKey : throw new ArgumentException("The key is empty", nameof(itemKey));

    protected static RarityEnum Known(RarityEnum rarity) =>
        rarity != RarityEnum.None ? rarity : throw new ArgumentException("None is not a rarity", nameof(rarity));
}

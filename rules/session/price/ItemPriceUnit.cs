namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>Items of one key. The wallet looks at nothing else; the kinds carry what the client needs to draw them.</summary>
public abstract class ItemPriceUnit(string itemKey, int amount) : QuantitativePriceUnit(amount)
{
    public string ItemKey { get; } =
        !string.IsNullOrEmpty(itemKey) ? itemKey : throw new ArgumentException("The key is empty", nameof(itemKey));

    protected static RarityEnum Known(RarityEnum rarity) =>
        rarity != RarityEnum.None ? rarity : throw new ArgumentException("None is not a rarity", nameof(rarity));
}

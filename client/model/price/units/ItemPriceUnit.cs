/*
 * Holds the item key and rarity that item prices share, and rejects an empty key or a missing
 * rarity on construction. The derived classes mark the sort of item and may replace Goods to
 * change what makes two parts equal.
 */
namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price that the player pays with items that have the same key.</summary>
public abstract class ItemPriceUnit(string itemKey, RarityEnum rarity, int amount) : QuantitativePriceUnit(amount), IItemPriceUnit
{
    public string ItemKey { get; } = !string.IsNullOrEmpty(itemKey) ? itemKey : throw new ArgumentException(nameof(itemKey));

    public RarityEnum Rarity { get; } = rarity != RarityEnum.None ? rarity : throw new ArgumentException(nameof(rarity));

    /// <summary>
    /// Equality also requires the same class and amount, so a chest and a craft item with the same
    /// key and rarity differ here, although the wallet counts both by key.
    /// </summary>
    protected override object Goods => (ItemKey, Rarity);

    public override string ToString() => $"{GetType().Name}: itemKey {ItemKey}, rarity {Rarity}, amount {Amount}";
}

public sealed class ChestItemPriceUnit(string itemKey, RarityEnum rarity, int amount)
    : ItemPriceUnit(itemKey, rarity, amount), IChestItemPriceUnit;

public sealed class CraftItemPriceUnit(string itemKey, RarityEnum rarity, int amount)
    : ItemPriceUnit(itemKey, rarity, amount), ICraftItemPriceUnit;

public sealed class NanitePriceUnit(string itemKey, RarityEnum rarity, int amount) : ItemPriceUnit(itemKey, rarity, amount);

using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Price;

/// <summary>Some units of an item that the player has. A request that uses them up reserves them in the wallet.</summary>
public sealed class HeldItemPriceUnit(IItem item, int amount) : QuantitativePriceUnit(amount), IItemPriceUnit
{
    public string ItemKey => item.Key;

    public RarityEnum Rarity => item.Rarity;

    protected override object Goods => ItemKey;
}

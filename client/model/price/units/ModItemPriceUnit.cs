/*
 * Extends an item price with a mod type that must not be None and that takes part in equality.
 */
namespace Brassfold.Cinderlot.Model.Price;

public sealed class ModItemPriceUnit : ItemPriceUnit, IModItemPriceUnit
{
    /// <summary>
    /// The base constructor runs first, so a bad key or rarity is reported before a bad type.
    /// </summary>
    public ModItemPriceUnit(string itemKey, ModTypeEnum type, RarityEnum rarity, int amount) : base(itemKey, rarity, amount) =>
        Type = type != ModTypeEnum.None ? type : throw new ArgumentException(nameof(type));

    public ModTypeEnum Type { get; }

    protected override object Goods => (ItemKey, Type, Rarity);

    public override string ToString() => $"{nameof(ModItemPriceUnit)}: itemKey {ItemKey}, ModType {Type}, rarity {Rarity}, amount {Amount}";
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The type of one part of a price in messages and player records, such as a currency, mods or real money.</summary>
public enum PriceUnitEnum
{
    CurrencyPriceUnitMessage = 0,
    ResourcePriceUnitMessage = 1,
    ModItemPriceUnitMessage = 2,
    CraftItemPriceUnitMessage = 3,
    ChestItemPriceUnitMessage = 4,
    QuestItemPriceUnitMessage = 5,
    RealPriceUnitMessage = 6,
    BlueprintItemPriceUnitMessage = 7,
}

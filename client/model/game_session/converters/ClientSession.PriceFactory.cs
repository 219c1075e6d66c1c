/*
 * Converts a price as a list of units, in currency, resources, items or real money, with an
 * optional discount. GetPrice is for prices that must exist and throws on null, while FindPrice
 * passes null through for those that may be missing. Both end in GetPriceUnit, which chooses the
 * class by the type number.
 */
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about prices to the client's prices.</summary>
    public static class PriceFactory
    {
        public static Price.Price GetPrice(Msg.PriceMessage priceMessage)
        {
            // Names the missing argument in the exception; the next line would otherwise fail with
            // a bare null reference.
            ArgumentNullException.ThrowIfNull(priceMessage);
            // The units are converted lazily, so an unsupported type throws when the sequence is
            // enumerated, not at this call.
            return new(priceMessage.PriceUnits.Select(GetPriceUnit), GetDiscount(priceMessage.Discount));
        }

        /// <summary>Returns null if there is no price, for example for the level after the last one.</summary>
        public static Price.Price? FindPrice(Msg.PriceMessage? priceMessage) => priceMessage is null ? null : GetPrice(priceMessage);

        /// <summary>
        /// Null means that there is no discount, which stays distinct from a discount with the
        /// value zero.
        /// </summary>
        public static Discount? GetDiscount(Msg.DiscountMessage? discount) => discount is null ? null : new(discount.Value);

        public static PriceUnit GetPriceUnit(Msg.PriceUnitMessage unit)
        {
            var rarity = (RarityEnum)unit.Rarity;
            // Which fields count depends on the type. Item prices name the item by key and rarity,
            // currency and resource prices need only their kind and the amount, and a real price
            // reads DefaultPrice and ignores Amount. Each new member of PriceUnitEnum needs an
            // arm.
            return ((PriceUnitEnum)unit.Type).OrThrow(_ => new NotSupportedException()) switch
            {
                PriceUnitEnum.CurrencyPriceUnitMessage => new CurrencyPriceUnit((CurrencyEnum)unit.CurrencyType, unit.Amount),
                PriceUnitEnum.ResourcePriceUnitMessage => new ResourcePriceUnit((ResourceEnum)unit.ResourceType, unit.Amount),
                PriceUnitEnum.ModItemPriceUnitMessage => new ModItemPriceUnit(unit.ItemKey, (ModTypeEnum)unit.ModType, rarity, unit.Amount),
                PriceUnitEnum.CraftItemPriceUnitMessage => new CraftItemPriceUnit(unit.ItemKey, rarity, unit.Amount),
                PriceUnitEnum.ChestItemPriceUnitMessage => new ChestItemPriceUnit(unit.ItemKey, rarity, unit.Amount),
                PriceUnitEnum.QuestItemPriceUnitMessage => new QuestItemPriceUnit(unit.ItemKey, rarity, unit.GraphicsKey, unit.Amount),
                PriceUnitEnum.RealPriceUnitMessage => new RealPriceUnit(unit.DefaultPrice),
                PriceUnitEnum.BlueprintItemPriceUnitMessage =>
                    new BlueprintItemPriceUnit(unit.ItemKey, rarity, unit.GraphicsKey, unit.Amount, (DrawingEnum)unit.DrawingType),
            };
        }
    }
}

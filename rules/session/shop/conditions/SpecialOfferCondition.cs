using System.Globalization;
using static Brassfold.Cinderlot.Lib.Model.Shop.ShopSpecialOfferEventPredicate;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A condition for a special offer, as defined in a table row.</summary>
/// <param name="Property">The property of the player that is checked: one of the constants of this type.</param>
/// <param name="Condition">How the player's number is compared. Not used for A/B tests.</param>
/// <param name="Number">The number from the table, with which the player's number is compared. It is 0 for A/B tests.</param>
internal sealed record SpecialOfferCondition(string Property, ConditionType Condition, float Number)
{
    public const string CurrencyRealSpent = "CurrencyRealSpent";
    public const string ABTrack = "ABTrack";
    public const string WorkshopLevel = "WorkshopLevel";
    public const string TavernLevel = "TavernLevel";

    public static SpecialOfferCondition Read(ShopSpecialOffersCustomEventMap row, IStuff stuff)
    {
        if (!stuff.Get<ShopSpecialOffersKeys>().Has(row.Key))
        {
            string text = $"Special offer with key '{row.Key}' not found in ShopSpecialOffersKeys";
            throw new KeyNotFoundException(row.At(nameof(row.Key)).Before(text));
        }

        if (!Enum.TryParse(row.Condition, out ConditionType condition)) throw NotSupported(row, nameof(row.Condition), row.Condition);

        if (row.Property == ABTrack) return new SpecialOfferCondition(ABTrack, condition, Number: 0);
        if (row.Property is not (CurrencyRealSpent or WorkshopLevel or TavernLevel))
            throw NotSupported(row, nameof(row.Property), row.Property);

        if (!float.TryParse(row.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            throw new FormatException(row.At(nameof(row.Value)).Before($"`{row.Value}` is not a number"));
        if (!Enum.IsDefined(condition)) throw NotSupported(row, nameof(row.Condition), row.Condition);
        return new SpecialOfferCondition(row.Property, condition, number);
    }

    private static NotSupportedException NotSupported(BaseItem row, string column, string cell) =>
        new(row.At(column).Before($"{column} '{cell}' is not supported"));
}

using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Finds the special offers that are triggered by an event.</summary>
public static class SpecialOfferTriggers
{
    public static IEnumerable<ShopSpecialOffersKeys> GetRows(IngameEvent happened, IStuff stuff)
    {
        Func<string, bool> fits = happened switch
        {
            IStringParamEvent named => wanted => wanted == named.Param || (named.IsAllowEmptyParam && wanted == ""),

            // If a table row contains no number, every event of this kind triggers its offer.
            IDecimalParamEvent counted => wanted =>
                !decimal.TryParse(wanted, NumberStyles.Float, CultureInfo.InvariantCulture, out decimal number) || number == counted.Param,
            _ => throw new ArgumentException($"Shop_OnIngameEvent not supported event type `{happened.GetType().Name}`"),
        };
        return stuff.Get<ShopSpecialOffersKeys>().Where(row => row.TurnOnEventKey == happened.Key && fits(row.TurnOnEventParam));
    }
}

/*
 * Turns shown advertisements, purchases, revivals and special offers into events.
 * MonetizationAllRevenue brings advertisements and purchases into one layout: both public
 * constructors pass their values to a private one, and GetPrice converts purchases to dollars.
 * Revenue texts for the backend are formatted with the invariant culture, so the decimal separator
 * is a point on every device.
 */
using static System.FormattableString;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>The report of an advertising network about a video that it has shown. The revenue is in US dollars.</summary>
public sealed record AdInfo(string NetworkName, string AdUnitIdentifier, string AdFormat, double Revenue, string Placement);

public enum BuildingEnum { none }

/// <summary>How the window of a special offer was opened.</summary>
public enum OfferShowEnum { auto, small_label, shop_wall, first }

/// <summary>
/// The backend gets the revenue as text, because its number list takes only integers and would lose
/// the fraction of a value such as 0.0123.
/// </summary>
public sealed class MonetizationAdRevenue(AdInfo ad) : BaseAnalyticsEvent(
    [
        ("ad_platform", "AppLovin"), ("ad_source", ad.NetworkName), ("ad_unit_name", ad.AdUnitIdentifier),
        ("ad_format", ad.AdFormat), ("value", ad.Revenue), ("currency", "USD"),
    ],
    ["AppLovin", ad.NetworkName, ad.AdUnitIdentifier, ad.AdFormat, Invariant($"{ad.Revenue}"), "USD"])
{
    public override string Key => "ad_revenue";
}

public sealed class MonetizationAllRevenue : BaseAnalyticsEvent
{
    /// <summary>
    /// The revenue is already in dollars, so it serves as both prices. The last value is in whole
    /// cents and cut off: 0.0123 dollars gives 1, and less than one cent gives 0.
    /// </summary>
    public MonetizationAllRevenue(AdInfo ad) : this(
        "advertisement", ad.AdUnitIdentifier, "USD", ad.Revenue, ad.Revenue, (int)(ad.Revenue * 100))
    {
    }

    /// <summary>Reports a purchase for real money, with its value in US dollars.</summary>
    /// <param name="product">The product that was bought.</param>
    /// <param name="conversionRate">The value of one US dollar in the currency of the product, or 0 or less if it is unknown.</param>
    public MonetizationAllRevenue(PurchasedProduct product, decimal conversionRate)
        : this("iap", product.Id, product.IsoCurrencyCode, product.LocalizedPrice, GetPrice(
            product, conversionRate), (int)(product.LocalizedPrice * 100))
    {
    }

    /// <summary>
    /// The prices are objects because advertisements pass a double and purchases a decimal. For a
    /// purchase, the last number is in hundredths of the product's own currency, not of a dollar:
    /// 9.99 euros give 999.
    /// </summary>
    private MonetizationAllRevenue(string source, string id, string isoCode, object localizedPrice, object dollars, int cents) : base(
        [("Source", source), ("Identifier", id), ("IsoCode", isoCode), ("LocalizedPrice", localizedPrice), ("Price", dollars)],
        [source, id, isoCode, Invariant($"{localizedPrice}"), Invariant($"{dollars}")],
        [cents])
    {
    }

    public override string Key => "all_revenue";

    /// <summary>
    /// Divides because the rate is the price of one dollar: 9.20 at a rate of 0.92 gives 10. Dollar
    /// prices ignore the rate. If the rate is unknown, the event is still created, with a price of
    /// 0 and an entry in the log.
    /// </summary>
    private static decimal GetPrice(PurchasedProduct product, decimal conversionRate)
    {
        if (product.IsoCurrencyCode == "USD") return product.LocalizedPrice;
        if (conversionRate > 0) return product.LocalizedPrice / conversionRate;

        Log.Error($"Conversion rate for {product.IsoCurrencyCode} not found");
        return 0;
    }
}

public sealed class MonetizationAds(string placement) : TextAnalyticsEvent("Place", placement.ToLowerInvariant());

/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MonetizationHardBuyAccept(BuildingEnum window, int amount)
    : TextAndNumberAnalyticsEvent("Window", Lower(window), "Amount", amount);

/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MonetizationHardBuyOffer(BuildingEnum window, int amount)
    : BaseAnalyticsEvent([("Window", Lower(window)), ("Amount", amount)], numbers: [(int)window, amount]);

/// <summary>
/// The key is the name of the derived type, which is the only difference between the two revival
/// events.
/// </summary>
public abstract class MonetizationHospitalReviveBase(int reviveCost, int hardCurrencyBank)
    : BaseAnalyticsEvent([("ReviveCost", reviveCost), ("HardCurrencyBank", hardCurrencyBank)], numbers: [reviveCost, hardCurrencyBank]);

public sealed class MonetizationHospitalReviveAll(int reviveCost, int hardCurrencyBank)
    : MonetizationHospitalReviveBase(reviveCost, hardCurrencyBank);

public sealed class MonetizationHospitalReviveHard(int reviveCost, int hardCurrencyBank)
    : MonetizationHospitalReviveBase(reviveCost, hardCurrencyBank);

/// <summary>
/// The source is sent as its position, counted from 0: auto is 0 and first is 3. New members belong
/// at the end.
/// </summary>
public sealed class MonetizationOfferShown(string offerKey, OfferShowEnum source)
    : BaseAnalyticsEvent([("Source", Lower(source)), ("OfferKey", offerKey)], [offerKey], [(int)source]);

public sealed class MonetizationSpecialOfferConversion(string offerKey) : TextAnalyticsEvent("OfferKey", offerKey);

/// <summary>
/// The offer and index are part of the key instead of parameters, so each combination is an event
/// of its own, such as the offer key followed by _3.
/// </summary>
public sealed class MonetizationSpecialDailyOfferConversion(string offerKey, int index) : ParameterlessAnalyticsEvent
{
    public override string Key => $"{offerKey}_{index}";
}

public sealed class PlayerInAppPurchaseEvent(string playerId, int number, string inAppKey)
    : BaseAnalyticsEvent([("PlayerId ", playerId), ("InAppKey ", inAppKey)], [playerId, inAppKey])
{
    /// <summary>
    /// Worked out once, when the event is created, so a wrong number throws there and not in Send.
    /// Both 0 and 1 count as the first purchase; from 4 on the constructor throws, so callers must
    /// stop after the third.
    /// </summary>
    public override string Key { get; } = number switch
    {
        0 or 1 => "PlayerInAppPurchaseFirst",
        2 => "PlayerInAppPurchaseSecond",
        3 => "PlayerInAppPurchaseThird",
        _ => throw new ArgumentException($"Wrong iap number: {number}"),
    };
}

public sealed class DebugSpecialOfferShow(string specialOfferKey) : TextAnalyticsEvent("SpecialOfferKey", specialOfferKey);

public sealed class DebugSpecialOfferPurchase(string specialOfferKey) : TextAnalyticsEvent("SpecialOfferKey", specialOfferKey);

public sealed class DebugSpecialOfferExpire(string specialOfferKey) : TextAnalyticsEvent("SpecialOfferKey", specialOfferKey);

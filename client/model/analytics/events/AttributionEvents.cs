namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>An event that is sent only to the attribution service.</summary>
public abstract class AttributionEvent(string key, params Param[] named) : BaseAnalyticsEvent(named)
{
    public override string Key => key;

    public override void Send() => OxmireAnalytics.LogEvent<AppsFlyerAdapter>(Key, Params);
}

public sealed class PubFirstPurchase() : AttributionEvent("unique_pu");

public sealed class PubProgress(int squadPower) : AttributionEvent("progress", ("max_squad_power", squadPower));

public sealed class PubVideoAdsReward(string placement) : AttributionEvent("rv_finish", ("placement", placement.ToLowerInvariant()));

public sealed class PubTimer(int minutes) : AttributionEvent("timer", ("time", minutes));

/// <summary>Reports a purchase for real money to the attribution service.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class PubPurchaseIap(string currency, string revenue, int quantity, string sku, string transactionId) : AttributionEvent(
    "af_purchase", ("af_currency", currency), ("af_revenue", revenue), ("af_quantity", quantity), ("SKU", sku),
    ("TRANSACTION_ID", transactionId));

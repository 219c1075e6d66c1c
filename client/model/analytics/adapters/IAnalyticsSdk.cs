namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>What we need of an outside analytics service. The desktop has none, so no adapter of one is on the dispatcher's list.</summary>
public interface IAnalyticsSdk
{
    /// <returns>Whether the service can be used.</returns>
    Task<bool> StartAsync();

    void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters);
    void LogPurchase(PurchasedProduct product);
    void SetUserId(string id);
    void SetUserProperty(string key, string value);
}

/// <summary>A service that also tells which advertisement brought the player.</summary>
public interface IAttributionSdk : IAnalyticsSdk
{
    event Action<IReadOnlyDictionary<string, object?>> ConversionDataReceived;
}

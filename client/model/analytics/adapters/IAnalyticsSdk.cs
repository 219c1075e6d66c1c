namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Adapter for an external analytics service. The game for desktop computers has no such service.</summary>
public interface IAnalyticsSdk
{
    /// <summary>Starts the analytics service.</summary>
    /// <returns>Whether the service can be used.</returns>
    Task<bool> StartAsync();

    void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters);
    void LogPurchase(PurchasedProduct product);
    void SetUserId(string id);
    void SetUserProperty(string key, string value);
}

/// <summary>An analytics service that also reports which advertisement brought the player to the game.</summary>
public interface IAttributionSdk : IAnalyticsSdk
{
    event Action<IReadOnlyDictionary<string, object?>> ConversionDataReceived;
}

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>A named parameter of an analytics event.</summary>
public readonly record struct Param(string Key, object? Value)
{
    public static implicit operator Param((string Key, object? Value) pair) => new(pair.Key, pair.Value);
}

/// <summary>A product that was bought for real money.</summary>
public sealed record PurchasedProduct(string Id, decimal LocalizedPrice, string IsoCurrencyCode);

/// <summary>Adapter for one analytics service. Calls that the service does not support are ignored by default.</summary>
public interface IOxmireAnalytics
{
    event Action OnInitializationComplete;

    void Init();

    void LogEvent(string eventName, IReadOnlyList<Param> eventParams)
    {
    }

    void LogEvent(string eventName, IReadOnlyCollection<string?> eventStringParams, IReadOnlyCollection<int> eventIntParams)
    {
    }

    void LogIAP(PurchasedProduct product)
    {
    }

    void SetPlayerId(string playerID)
    {
    }

    void SetUserProperty(IReadOnlyDictionary<string, object?> userData)
    {
    }
}

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>How a request to recycle ended; only a success has gains.</summary>
public sealed record RecycleResult(
    RecycleResultEnum Status,
    IReadOnlyDictionary<ResourceEnum, float>? AddedResources = null,
    IReadOnlyDictionary<CurrencyEnum, int>? AddedCurrencies = null);

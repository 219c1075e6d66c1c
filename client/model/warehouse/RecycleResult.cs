namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>The result of a recycling request. The added resources and currencies are set only after a success.</summary>
public sealed record RecycleResult(
    RecycleResultEnum Status,
    IReadOnlyDictionary<ResourceEnum, float>? AddedResources = null,
    IReadOnlyDictionary<CurrencyEnum, int>? AddedCurrencies = null);

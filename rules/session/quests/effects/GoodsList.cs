namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// The amounts that a quest gives to the player or takes from him, grouped by their keys into currencies, resources and items.
/// </summary>
internal sealed class GoodsList
{
    public GoodsList(IReadOnlyDictionary<string, int> amounts)
    {
        foreach ((string key, int amount) in amounts)
        {
            if (Find<CurrencyEnum>(key) is { } currency) Currencies.CreateOrAdd(currency, amount);
            else if (Find<ResourceEnum>(key) is { } resource) Resources.CreateOrAdd(resource, amount);
            else Items.Add(key, amount);
        }
    }

    public Dictionary<string, int> Items { get; } = [];

    public Dictionary<CurrencyEnum, int> Currencies { get; } = [];

    public Dictionary<ResourceEnum, float> Resources { get; } = [];

    public static PriceTypeEnum GetPriceTypeByKey(string key) =>
        Find<CurrencyEnum>(key) is not null ? PriceTypeEnum.Currency
        : Find<ResourceEnum>(key) is not null ? PriceTypeEnum.Resource
        : PriceTypeEnum.Items;

    // Returns the enum member with this name, or null. Enum.Parse alone would also accept numbers, such as the key "1" as a currency.
    private static T? Find<T>(string key) where T : struct, Enum =>
        Enum.GetNames<T>().Contains(key, StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>(key, ignoreCase: true) : null;
}

namespace Brassfold.Cinderlot.Model;

public interface IPlayerCurrenciesModel
{
    IReadOnlyDictionary<CurrencyEnum, IReadOnlyModelItem<int>> Currencies { get; }
}

public interface IPlayerCurrenciesModelInternal : IPlayerCurrenciesModel
{
    void InitStartData(IReadOnlyDictionary<int, int> currencies);
    void Substruct(CurrencyEnum type, int amount);
    void Add(CurrencyEnum type, int amount);
    void Set(CurrencyEnum type, int amount);
}

/// <summary>The player's balances. Whether he can afford something is the wallet's question.</summary>
public sealed class PlayerCurrenciesModel : IPlayerCurrenciesModelInternal
{
    private readonly DictionaryOfModelItems<CurrencyEnum, int> balances = new()
    {
        [CurrencyEnum.Hard] = new(0),
        [CurrencyEnum.Soft] = new(0),
        [CurrencyEnum.Exp] = new(0),
        [CurrencyEnum.VictoryToken] = new(0),
    };

    public IReadOnlyDictionary<CurrencyEnum, IReadOnlyModelItem<int>> Currencies => balances;

    public void InitStartData(IReadOnlyDictionary<int, int> currencies)
    {
        if (!currencies.Keys.Select(number => (CurrencyEnum)number).ToHashSet().SetEquals(balances.Keys))
            throw new ArgumentException("Exactly the four currencies are expected", nameof(currencies));

        foreach ((int number, int amount) in currencies) Set((CurrencyEnum)number, amount);
    }

    public void Substruct(CurrencyEnum type, int amount) => balances[type].Value -= amount;

    public void Add(CurrencyEnum type, int amount) => balances[type].Value += amount;

    public void Set(CurrencyEnum type, int amount) => balances[type].Set(amount);
}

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

/// <summary>Contains the player's currencies. The wallet decides whether he can pay a price.</summary>
public sealed class PlayerCurrenciesModel : IPlayerCurrenciesModelInternal
{
    private readonly DictionaryOfModelItems<CurrencyEnum, int> balances = [];

    public PlayerCurrenciesModel()
    {
        foreach (CurrencyEnum currency in Enum.GetValues<CurrencyEnum>()) balances.Add(currency, new(0));
    }

    public IReadOnlyDictionary<CurrencyEnum, IReadOnlyModelItem<int>> Currencies => balances;

    public void InitStartData(IReadOnlyDictionary<int, int> currencies)
    {
        if (!currencies.Keys.Select(number => (CurrencyEnum)number).ToHashSet().SetEquals(balances.Keys))
            throw new ArgumentException("The currencies of the server do not match those of the client", nameof(currencies));

        foreach ((int number, int amount) in currencies)
        {
            var type = (CurrencyEnum)number;
            if (balances[type].Value != amount) Log.Info($"The login changes {type} from {balances[type].Value} to {amount}");
            Set(type, amount);
        }
    }

    public void Substruct(CurrencyEnum type, int amount) => balances[type].Value -= amount;

    /// <summary>Adds an amount. The balance cannot exceed the largest possible number, as on the server.</summary>
    public void Add(CurrencyEnum type, int amount) => balances[type].Set(int.CreateSaturating((long)balances[type].Value + amount));

    public void Set(CurrencyEnum type, int amount) => balances[type].Set(amount);
}

using CurrencyAmount = System.Collections.Generic.KeyValuePair<Brassfold.Cinderlot.Model.CurrencyEnum, int>;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Stores the player's balance of each currency.</summary>
public sealed class Currencies
{
    private const int StartingSoft = 500;

    private readonly Dictionary<CurrencyEnum, int> balances;

    /// <summary>Creates the balances of a new player.</summary>
    public Currencies() : this(new Dictionary<int, int> { [(int)CurrencyEnum.Soft] = StartingSoft })
    {
    }

    /// <summary>Restores saved balances. The keys are the numbers of the currencies.</summary>
    public Currencies(IReadOnlyDictionary<int, int> currencies)
    {
        ArgumentNullException.ThrowIfNull(currencies);
        balances = Enum.GetValues<CurrencyEnum>().ToDictionary(type => type, type => currencies.GetValueOrDefault((int)type));
    }

    public event ItemsCountChangedDelegate? OnItemsCountChanged;

    /// <summary>The stored balances. Changing them directly raises no event.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public Dictionary<CurrencyEnum, int> GetAllCurrencies() => balances;

    public IReadOnlyDictionary<CurrencyEnum, int> AsDictionary() => balances;

    public int Get(CurrencyEnum type) => Balance(type, note: null);

    public void Add(CurrencyEnum type, int amount, out AddResult result) => Add([new(type, amount)], out result);

    public void Add(IEnumerable<CurrencyAmount> amounts, out AddResult result)
    {
        Dictionary<CurrencyEnum, int> added = [];
        foreach ((CurrencyEnum type, int amount) in amounts)
        {
            Store(type, Sum(Get(type), amount));
            added[type] = Sum(added.GetValueOrDefault(type), amount);
        }

        result = new AddResult([.. added], BalancesOf(added.Keys));
    }

    public void Subtract(CurrencyEnum type, int amount, string note, out SubtractResult result) =>
        Subtract([new(type, amount)], note, out result);

    public void Subtract(IEnumerable<CurrencyAmount> amounts, string note, out SubtractResult result)
    {
        Dictionary<CurrencyEnum, int> subtracted = [];
        foreach ((CurrencyEnum type, int amount) in amounts)
        {
            int balance = Balance(type, note);
            if (balance < amount) throw NotEnough(type, amount);

            Store(type, Sum(balance, -(long)amount));
            subtracted.CreateOrAdd(type, amount);
        }

        result = new SubtractResult([.. subtracted], BalancesOf(subtracted.Keys));
    }

    public void Set(CurrencyEnum type, int amount, string note)
    {
        _ = Balance(type, note);
        Store(type, amount);
    }

    public override string ToString() => "Currencies:" + string.Concat(balances.Select(pair => $"\n{pair.Key}: {pair.Value}"));

    internal InvalidOperationException NotEnough(CurrencyEnum type, long amount) =>
        new($"Not enough currency - {type}; you have - {Get(type)}, and try to spend - {amount}");

    // Adds two amounts. A sum that is too large for an integer stays at the maximum and does not become negative.
    private static int Sum(long a, long b) => int.CreateSaturating(a + b);

    private int Balance(CurrencyEnum type, string? note) =>
        balances.TryGetValue(type, out int balance)
            ? balance
            : throw new KeyNotFoundException($"Key {type} not found in Curriencies" + (note is null ? "" : ", note - " + note));

    private CurrencyAmount[] BalancesOf(IEnumerable<CurrencyEnum> types) =>
        [.. types.Select(type => new CurrencyAmount(type, balances[type]))];

    private void Store(CurrencyEnum type, int balance)
    {
        balances[type] = balance;
        OnItemsCountChanged?.Invoke(new() { [type.ToString()] = balance });
    }

    /// <summary>The added amounts, and the resulting balances.</summary>
    public sealed record AddResult(IReadOnlyList<CurrencyAmount> AddedCurrencies, IReadOnlyList<CurrencyAmount> ChangedCurrencies);

    /// <summary>The subtracted amounts, and the resulting balances.</summary>
    public sealed record SubtractResult(
        IReadOnlyList<CurrencyAmount> SubtractedCurrencies, IReadOnlyList<CurrencyAmount> ChangedCurrencies);
}

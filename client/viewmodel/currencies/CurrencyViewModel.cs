/*
 * Connects one currency's displayed amount with the animation of money that flies to its counter.
 */
namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface ICurrencyViewModel
{
    event Action<FlyingCurrenciesInfo> OnFlyingCurrencyRecieved;

    CurrencyEnum Type { get; }
    IReadOnlyModelItem<int> Value { get; }
}

/// <summary>View-model of a currency counter. Flying coins or gems can move to it.</summary>
public sealed class CurrencyViewModel(CurrencyEnum type, IPlayerCurrenciesViewModel playerCurrencies) : ICurrencyViewModel
{
    public event Action<FlyingCurrenciesInfo>? OnFlyingCurrencyRecieved;

    public CurrencyEnum Type => type;

    public IReadOnlyModelItem<int> Value => playerCurrencies.Currencies[type];

    /// <summary>
    /// Releases the oldest delayed reward even if no view listens. It uses the counter's own type,
    /// so the caller must pass info of the same currency.
    /// </summary>
    public void Recieve(FlyingCurrenciesInfo info)
    {
        OnFlyingCurrencyRecieved?.Invoke(info);
        playerCurrencies.ApplyNextDelta(type);
    }
}

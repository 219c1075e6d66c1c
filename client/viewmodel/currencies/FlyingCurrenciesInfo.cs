using System.Numerics;

namespace Brassfold.Cinderlot.ViewModel.Currencies;

/// <summary>Coins or gems that fly to a currency counter, with their start and target in world coordinates.</summary>
public sealed class FlyingCurrenciesInfo(CurrencyEnum currency, int amount)
{
    public CurrencyEnum Currency { get; } = currency;

    public int Amount { get; } = amount;

    public Vector3 Source { get; set; }

    public Vector3 Target { get; set; }
}

using System.Numerics;

namespace Brassfold.Cinderlot.ViewModel.Currencies;

/// <summary>Coins that fly from a reward to a currency counter, with their start and target on the screen.</summary>
public sealed class FlyingCurrenciesInfo(CurrencyEnum currency, int amount)
{
    public CurrencyEnum Currency { get; } = currency;

    public int Amount { get; } = amount;

    public Vector3 Source { get; set; }

    public Vector3 Target { get; set; }
}

namespace Brassfold.Cinderlot.Model;

public interface ICurrencyInfo
{
    CurrencyEnum Type { get; }
    int Amount { get; }
}

/// <summary>An amount of a currency in a reward.</summary>
public sealed record CurrencyInfo(CurrencyEnum Type, int Amount) : ICurrencyInfo;

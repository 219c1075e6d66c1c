namespace Brassfold.Cinderlot.Model;

public interface ICurrencyInfo
{
    CurrencyEnum Type { get; }
    int Amount { get; }
}

/// <summary>One currency line of a reward.</summary>
public sealed record CurrencyInfo(CurrencyEnum Type, int Amount) : ICurrencyInfo;

namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A price in a currency.</summary>
public sealed class CurrencyPriceUnit(CurrencyEnum currencyType, int amount) : QuantitativePriceUnit(amount), ICurrencyPriceUnit
{
    public CurrencyEnum CurrencyType { get; } = currencyType;

    protected override object Goods => CurrencyType;

    public override string ToString() => $"{nameof(CurrencyPriceUnit)}: CurrencyType {CurrencyType}, amount {Amount}";
}

namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price that the player pays with a currency, such as coins or gems.</summary>
public sealed class CurrencyPriceUnit(CurrencyEnum currencyType, int amount) : QuantitativePriceUnit(amount), ICurrencyPriceUnit
{
    public CurrencyEnum CurrencyType { get; } = currencyType;

    protected override object Goods => CurrencyType;

    public override string ToString() => $"{nameof(CurrencyPriceUnit)}: CurrencyType {CurrencyType}, amount {Amount}";
}

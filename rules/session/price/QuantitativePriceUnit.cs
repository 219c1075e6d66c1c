namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>A part of a price that is a whole number, such as an amount of coins or a number of items.</summary>
public abstract class QuantitativePriceUnit(int amount) : PriceUnit
{
    /// <summary>
    /// Replaces an amount that is too large for an integer. A wallet never pays a negative amount, so no player can pay this price.
    /// </summary>
    private const int Unaffordable = int.MinValue;

    public int Amount { get; private set; } = amount;

    public static QuantitativePriceUnit operator *(QuantitativePriceUnit unit, int multiplier) => unit * (float)multiplier;

    public static QuantitativePriceUnit operator *(QuantitativePriceUnit unit, float multiplier)
    {
        var scaled = (QuantitativePriceUnit)unit.Clone();
        scaled.Amount = PriceAmounts.Times(unit.Amount, multiplier) ?? Unaffordable;
        return scaled;
    }
}

public sealed class CurrencyPriceUnit(CurrencyEnum currencyType, int amount) : QuantitativePriceUnit(amount)
{
    public CurrencyEnum CurrencyType => currencyType;

    public override string ToString() => $"CurrencyPriceUnit: CurrencyType - {CurrencyType}, amount - {Amount}";
}

public sealed class ResourcePriceUnit(ResourceEnum resourceType, int amount) : QuantitativePriceUnit(amount)
{
    public ResourceEnum ResourceType { get; } =
        resourceType != ResourceEnum.None ? resourceType : throw new ArgumentException("None is not a resource", nameof(resourceType));

    public override string ToString() => $"ResourcePriceUnit: ResourceType - {ResourceType}, amount - {Amount}";
}

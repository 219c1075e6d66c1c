namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>A price. If it consists of several parts, all of them must be paid. Multiplication and addition return new prices.</summary>
public sealed class Price
{
    private readonly PriceUnit[] priceUnits;

    public Price() => priceUnits = [];

    public Price(PriceUnit priceUnit, Discount? discount = null)
        : this([priceUnit ?? throw new ArgumentNullException(nameof(priceUnit))], discount)
    {
    }

    public Price(IEnumerable<PriceUnit> priceUnits, Discount? discount = null)
    {
        ArgumentNullException.ThrowIfNull(priceUnits);
        this.priceUnits = [.. priceUnits];
        if (this.priceUnits.Any(unit => unit is null)) throw new ArgumentException("A unit is missing", nameof(priceUnits));
        Discount = discount;
    }

    public IReadOnlyList<PriceUnit> PriceUnits => priceUnits;

    /// <summary>The discount that the client shows. The amounts are already reduced.</summary>
    public Discount? Discount { get; private set; }

    public static Price operator *(Price price, int multiplier) => price * (float)multiplier;

    /// <summary>Multiplies all amounts except those in real money, and truncates the results to whole numbers.</summary>
    public static Price operator *(Price price, float multiplier) =>
        new(price.priceUnits.Select(unit => unit is QuantitativePriceUnit counted ? counted * multiplier : unit.Clone()), price.Discount);

    public static Price operator +(Price price, PriceUnit unit) => new([.. price.Clone().priceUnits, unit], price.Discount);

    public void SetDiscount(Discount discount) => Discount = discount ?? throw new ArgumentNullException(nameof(discount));

    public Price Clone() => new(priceUnits.Select(unit => unit.Clone()), Discount);

    public override string ToString() => "Price:" + string.Concat(priceUnits.Select(unit => $", {unit}"));
}

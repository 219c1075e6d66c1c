namespace Brassfold.Cinderlot.Model.Price;

/// <summary>The discount that is shown beside a price. The price already includes it.</summary>
public sealed record Discount(float Value) : IDiscount;

/// <summary>A price that the server has sent or the client has calculated.</summary>
public sealed class Price(IEnumerable<PriceUnit> priceUnits, Discount? discount = null) : IPrice, ICloneable<Price>
{
    private readonly List<PriceUnit> units = [.. priceUnits ?? throw new ArgumentNullException(nameof(priceUnits))];

    public Price(PriceUnit priceUnit) : this([priceUnit ?? throw new ArgumentNullException("priceUnits")])
    {
    }

    public IReadOnlyList<IPriceUnit> PriceUnits => units;

    public IDiscount? Discount => discount;

    public static Price operator *(Price price, int multiplier) => price.Times(multiplier);

    public static Price InHardCurrency(int amount) => new(new CurrencyPriceUnit(CurrencyEnum.Hard, amount));

    public Price Clone() => new(units.Select(unit => unit.Clone()), discount);

    /// <summary>Whether both prices consist of the same parts. The order of the parts and the discount are ignored.</summary>
    public bool Equals(IPrice? other) =>
        other is Price price && units.Count == price.units.Count && units.All(unit => price.units.Any(unit.Equals));

    public override string ToString() => "Payments: " + string.Join('\n', units);

    private Price Times(int multiplier) =>
        new(units.Select(unit => unit is QuantitativePriceUnit counted ? counted * multiplier : unit.Clone()), discount);
}

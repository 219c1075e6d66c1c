namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price that consists of an amount of one currency, resource or item.</summary>
public abstract class QuantitativePriceUnit(int amount) : PriceUnit, IQuantitativePriceUnit
{
    public int Amount { get; set; } = amount;

    /// <summary>
    /// The currency, resource or item that the player pays. Two parts of a price are equal only if this value is equal, too.
    /// </summary>
    protected abstract object Goods { get; }

    public static QuantitativePriceUnit operator *(QuantitativePriceUnit unit, int multiplier)
    {
        QuantitativePriceUnit product = unit.Clone();
        product.Amount = PriceAmounts.Times(unit.Amount, multiplier) ?? int.MaxValue;
        return product;
    }

    public override QuantitativePriceUnit Clone() => (QuantitativePriceUnit)MemberwiseClone();

    public override bool Equals(PriceUnit? other) =>
        other is QuantitativePriceUnit unit && unit.GetType() == GetType() && unit.Amount == Amount && unit.Goods.Equals(Goods);

    public override bool Equals(object? obj) => Equals(obj as PriceUnit);

    public override int GetHashCode() => HashCode.Combine(Goods, Amount);
}

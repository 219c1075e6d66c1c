namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>One part of a price, such as an amount of a currency or a number of items.</summary>
public abstract class PriceUnit
{
    public PriceUnit Clone() => (PriceUnit)MemberwiseClone();
}

/// <summary>An amount of real money, as a part of a price. The store charges it, not the wallet.</summary>
public sealed class RealPriceUnit(decimal defaultPrice) : PriceUnit
{
    public decimal DefaultPrice => defaultPrice;

    public override string ToString() => FormattableString.Invariant($"RealPriceUnit: DefaultPrice - {DefaultPrice}");
}

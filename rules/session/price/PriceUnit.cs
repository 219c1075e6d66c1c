namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>One part of a price.</summary>
public abstract class PriceUnit
{
    public PriceUnit Clone() => (PriceUnit)MemberwiseClone();
}

/// <summary>Real money, which the store charges and the wallet never does.</summary>
public sealed class RealPriceUnit(decimal defaultPrice) : PriceUnit
{
    public decimal DefaultPrice => defaultPrice;

    public override string ToString() => FormattableString.Invariant($"RealPriceUnit: DefaultPrice - {DefaultPrice}");
}

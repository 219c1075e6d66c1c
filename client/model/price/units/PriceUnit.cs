namespace Brassfold.Cinderlot.Model.Price;

/// <summary>One line of a price, compared by value.</summary>
public abstract class PriceUnit : IPriceUnit, ICloneable<PriceUnit>, IEquatable<PriceUnit>
{
    public abstract PriceUnit Clone();

    public abstract bool Equals(PriceUnit? other);
}

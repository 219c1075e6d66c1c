namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A part of a price. Two parts are compared by their values, but amounts of real money are never equal.</summary>
public abstract class PriceUnit : IPriceUnit, ICloneable<PriceUnit>, IEquatable<PriceUnit>
{
    public abstract PriceUnit Clone();

    public abstract bool Equals(PriceUnit? other);
}

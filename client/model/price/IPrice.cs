namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A price. The player must pay all of its units.</summary>
public interface IPrice : IEquatable<IPrice>
{
    IReadOnlyList<IPriceUnit> PriceUnits { get; }
    IDiscount? Discount { get; }
}

public interface IDiscount
{
    float Value { get; }
}

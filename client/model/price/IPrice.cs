namespace Brassfold.Cinderlot.Model.Price;

/// <summary>What something costs: all of its units together.</summary>
public interface IPrice : IEquatable<IPrice>
{
    IReadOnlyList<IPriceUnit> PriceUnits { get; }
    IDiscount? Discount { get; }
}

public interface IDiscount
{
    float Value { get; }
}

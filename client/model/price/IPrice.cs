namespace Brassfold.Cinderlot.Model.Price;

/// <summary>A price. It can consist of several parts, such as coins and an item, and the player must pay all of them.</summary>
public interface IPrice : IEquatable<IPrice>
{
    IReadOnlyList<IPriceUnit> PriceUnits { get; }
    IDiscount? Discount { get; }
}

public interface IDiscount
{
    float Value { get; }
}

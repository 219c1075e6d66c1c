namespace Brassfold.Cinderlot.Model.Price;

public interface IPayment : IEquatable<IPayment>
{
    IPrice Price { get; }
}

/// <summary>A price and its purpose, which is one of the <see cref="Spendings"/>.</summary>
public class Payment(IPrice price, string marker) : IPayment
{
    public IPrice Price { get; } = price;

    public string Marker { get; } = marker;

    public bool Equals(IPayment? other) => other is Payment payment && payment.Marker == Marker && Price.Equals(payment.Price);

    public override string ToString() => $"Marker: {Marker}. Price: {Price}";
}

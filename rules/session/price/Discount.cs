namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>The fraction that was taken off a price, from 0 to 1.</summary>
public sealed class Discount(float value)
{
    public float Value { get; } = value is >= 0 and <= 1 ? value : throw new ArgumentOutOfRangeException(nameof(value));
}

namespace Brassfold.Cinderlot.Lib.Model.Price;

/// <summary>The fraction by which a price was reduced, from 0 to 1.</summary>
public sealed class Discount(float value)
{
    public float Value { get; } = value is >= 0 and <= 1 ? value : throw new ArgumentOutOfRangeException(nameof(value));
}

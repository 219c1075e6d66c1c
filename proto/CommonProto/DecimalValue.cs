namespace Brassfold.Cinderlot.Lib.Common.V1;

/// <summary>A saved decimal number. This file converts it from and to <see cref="decimal"/>.</summary>
public sealed partial class DecimalValue
{
    private const int WordCount = 4;

    /// <summary>Converts a stored number to a decimal. Returns 0 for null.</summary>
    /// <exception cref="ArgumentException">The record does not contain a valid decimal.</exception>
    public static implicit operator decimal(DecimalValue? value) => value?.Bits switch
    {
        null => 0m,
        [int low, int middle, int high, int flags] => new decimal([low, middle, high, flags]),
        _ => throw new ArgumentException("A decimal has four words", nameof(value)),
    };

    public static implicit operator DecimalValue(decimal value) => new() { Bits = { decimal.GetBits(value) } };

    // Reserves space for exactly the four integers of a decimal. By default, a list has room for eight, which would waste memory because a
    // rich player's record contains thousands of these numbers.
    partial void OnConstruction() => Bits.Capacity = WordCount;
}

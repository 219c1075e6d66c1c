namespace Brassfold.Cinderlot.Lib.Common.V1;

/// <summary>Lets the stored four-word number stand wherever a <see cref="decimal"/> does.</summary>
public sealed partial class DecimalValue
{
    private const int WordCount = 4;

    /// <summary>An absent record reads as zero.</summary>
    /// <exception cref="ArgumentException">The words are not those of a decimal.</exception>
    public static implicit operator decimal(DecimalValue? value) => value?.Bits switch
    {
        null => 0m,
        [int low, int middle, int high, int flags] => new decimal([low, middle, high, flags]),
        _ => throw new ArgumentException("A decimal has four words", nameof(value)),
    };

    public static implicit operator DecimalValue(decimal value) => new() { Bits = { decimal.GetBits(value) } };

    // A rich player's record has thousands of these, and a list that is parsed into would start with room for eight.
    partial void OnConstruction() => Bits.Capacity = WordCount;
}

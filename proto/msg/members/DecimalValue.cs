namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Converts a <see cref="decimal"/> to a message and back without losing a digit, the scale or the sign of a zero.</summary>
public sealed partial class DecimalValue
{
    private const int WordCount = 4;
    private const int ScaleShift = 16;
    private const int MaxScale = 28;
    private const int SignAndScaleMask = int.MinValue | (0xFF << ScaleShift);

    public static implicit operator DecimalValue(decimal value)
    {
        Span<int> words = stackalloc int[WordCount];
        decimal.GetBits(value, words);

        // Without this capacity, the list would allocate memory for eight elements.
        var number = new DecimalValue { Bits = { Capacity = WordCount } };
        foreach (int word in words)
            number.Bits.Add(word);
        return number;
    }

    /// <exception cref="ArgumentException">The message does not contain a valid decimal.</exception>
    public static implicit operator decimal(DecimalValue? value)
    {
        if (value is null) return 0m;
        if (value.Bits.Count != WordCount || !AreValidFlags(value.Bits[3]))
            throw new ArgumentException("Decimal byte array constructor requires an array of length four containing valid decimal bytes.");

        return new decimal([value.Bits[0], value.Bits[1], value.Bits[2], value.Bits[3]]);
    }

    private static bool AreValidFlags(int flags) => (flags & ~SignAndScaleMask) == 0 && (byte)(flags >> ScaleShift) <= MaxScale;
}

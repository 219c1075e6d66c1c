namespace Brassfold.Cinderlot;

/// <summary>Contains calculations that must have the same results on client and server, such as rounding.</summary>
public static class Mathf
{
    private const decimal E = 2.7182818284590452353602874714m;
    private const decimal InverseE = 0.3678794411714423215955237702m;
    private const int MaxSeriesTerms = 100;

    public static float Abs(float f) => MathF.Abs(f);

    /// <summary>Returns the absolute value. For <see cref="int.MinValue"/>, returns the value itself.</summary>
    public static int Abs(int value) => value < 0 ? unchecked(-value) : value;

    public static float Min(float a, float b) => a < b ? a : b;

    public static float Max(float a, float b) => a > b ? a : b;

    public static int Max(int a, int b) => a > b ? a : b;

    /// <summary>Returns the smallest value, or 0 without any values.</summary>
    public static float Min(params float[] values) => values.Length == 0 ? 0 : values.Aggregate((best, next) => Min(next, best));

    /// <summary>Returns the largest value, or 0 without any values.</summary>
    public static float Max(params float[] values) => values.Length == 0 ? 0 : values.Aggregate((best, next) => Max(next, best));

    public static float Sin(float f) => (float)Math.Sin(f);

    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);

    public static float Sqrt(float f) => MathF.Sqrt(f);

    public static float Pow(float f, float p) => (float)Math.Pow(f, p);

    /// <summary>Rounds up to an integer.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static float Ceil(float f) => MathF.Ceiling(f);

    public static int CeilToInt(float f) => (int)MathF.Ceiling(f);

    /// <summary>Rounds down to an integer.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static int FloorToInt(float f) => (int)MathF.Floor(f);

    /// <summary>Rounds to the nearest integer, and values such as 2.5 to the nearest even integer.</summary>
    public static int RoundToInt(float f) => (int)Math.Round(f, MidpointRounding.ToEven);

    /// <inheritdoc cref="RoundToInt(float)"/>
    public static int RoundToInt(decimal f) => (int)Math.Round(f, MidpointRounding.ToEven);

    /// <summary>
    /// Limits a value to the range from <paramref name="min"/> to <paramref name="max"/>. If the minimum is greater than the maximum, a
    /// value below the minimum becomes the minimum.
    /// </summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;

    /// <inheritdoc cref="Clamp(float, float, float)"/>
    public static decimal Clamp(decimal value, decimal min, decimal max) => value < min ? min : value > max ? max : value;

    public static float Clamp01(float value) => value < 0 ? 0 : Min(value, 1);

    public static float Lerp(float a, float b, float t) => LerpUnclamped(a, b, Clamp01(t));

    public static decimal Lerp(decimal a, decimal b, decimal t) => a + (b - a) * Clamp(t, 0, 1);

    public static float LerpUnclamped(float a, float b, float t) => (b - a) * t + a;

    /// <summary>Moves a value towards the target by at most the given distance.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static float MoveTowards(float current, float target, float maxDelta)
    {
        float distance = target - current;
        if (Abs(distance) <= maxDelta) return target;
        return distance < 0 ? current - maxDelta : current + maxDelta;
    }

    /// <summary>
    /// Returns the logarithm of a number. The calculation uses only decimals, so the result is the same on every processor.
    /// </summary>
    public static decimal Log(decimal a, decimal newBase)
    {
        if (newBase is < 0 or 1) throw new ArgumentException(FormattableString.Invariant($"Wrong newBase value {newBase}"));
        if (a < 0) throw new ArgumentException(FormattableString.Invariant($"Wrong log value {a}"));
        return Log(a) / Log(newBase);
    }

    private static decimal Log(decimal a)
    {
        if (a <= 0) throw new ArgumentException("x must be greater than zero");

        // Divides the number by whole powers of e until it is near 1, because the series for the logarithm converges only there.
        int powers = 0;
        for (; a >= 1; powers++)
            a *= InverseE;
        for (; a <= InverseE; powers--)
            a *= E;

        decimal shortfall = 1 - a;
        decimal sum = 0;
        decimal previousSum = -1;
        decimal term = 1;
        for (int n = 1; n <= MaxSeriesTerms && sum != previousSum; n++)
        {
            previousSum = sum;
            term *= shortfall;
            sum += term / n;
        }

        return powers - sum;
    }
}

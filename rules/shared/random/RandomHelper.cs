namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Generates random stats for new heroes, and calculates the ranges of random stats.</summary>
public static class RandomHelper
{
    /// <summary>
    /// Returns a random value that differs from the given one by up to <paramref name="deviation"/>, which is a share of the value. A
    /// <paramref name="mercy"/> above 0 raises the minimum. With 1, the result is always the maximum.
    /// </summary>
    public static decimal Randomize(decimal value, Random random, decimal deviation, decimal mercy)
    {
        CalculateMinMax(value, deviation, out decimal min, out decimal max);
        decimal result = Lerp(Lerp(min, max, mercy), max, (decimal)random.NextDouble());

        // Replaces results between -1 and 1, except 0, by -1 or 1. Such a small stat could otherwise disappear when it is rounded.
        return Math.Abs(result) < 1 ? Math.Sign(result) : result;
    }

    public static void CalculateMinMax(decimal value, decimal deviation, out decimal min, out decimal max)
    {
        decimal lowered = value * (1 - deviation);
        decimal raised = value * (1 + deviation);
        (min, max) = lowered <= raised ? (lowered, raised) : (raised, lowered);
    }

    /// <summary>
    /// Returns the value at the given fraction of the distance from start to end. The fraction may also be below 0 or above 1.
    /// </summary>
    public static decimal Lerp(decimal start, decimal end, decimal progress) => start + (end - start) * progress;

    public static int RoundValue(decimal value) => Mathf.RoundToInt(value);
}

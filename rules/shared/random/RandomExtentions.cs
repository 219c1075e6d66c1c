namespace Brassfold.Cinderlot;

/// <summary>Generates random numbers with fractions, as doubles or decimals.</summary>
public static class RandomExtentions
{
    public static double NextDouble(this Random random, double minimum, double maximum) =>
        (maximum - minimum) * random.NextDouble() + minimum;

    public static decimal NextDecimal(this Random random, decimal minimum, decimal maximum) =>
        (decimal)random.NextDouble() * (maximum - minimum) + minimum;
}

namespace Brassfold.Cinderlot;

/// <summary>Draws of real and decimal numbers from a range.</summary>
public static class RandomExtentions
{
    public static double NextDouble(this Random random, double minimum, double maximum) =>
        (maximum - minimum) * random.NextDouble() + minimum;

    public static decimal NextDecimal(this Random random, decimal minimum, decimal maximum) =>
        (decimal)random.NextDouble() * (maximum - minimum) + minimum;
}

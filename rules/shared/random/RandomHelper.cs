namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Scatters the stats of recruits and generated items around their table values.</summary>
public static class RandomHelper
{
    /// <summary>A value within the band of <paramref name="deviation"/>; <paramref name="mercy"/> raises the band's lower end.</summary>
    public static decimal Randomize(decimal value, Random random, decimal deviation, decimal mercy)
    {
        CalculateMinMax(value, deviation, out decimal min, out decimal max);
        decimal result = Lerp(Lerp(min, max, mercy), max, (decimal)random.NextDouble());

        // A stat that is there at all must survive being rounded.
        return Math.Abs(result) < 1 ? Math.Sign(result) : result;
    }

    public static void CalculateMinMax(decimal value, decimal deviation, out decimal min, out decimal max)
    {
        decimal lowered = value * (1 - deviation);
        decimal raised = value * (1 + deviation);
        (min, max) = lowered <= raised ? (lowered, raised) : (raised, lowered);
    }

    /// <summary>Interpolates without clamping <paramref name="progress"/>.</summary>
    public static decimal Lerp(decimal start, decimal end, decimal progress) => start + (end - start) * progress;

    public static int RoundValue(decimal value) => Mathf.RoundToInt(value);
}

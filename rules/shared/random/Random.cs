namespace Brassfold.Cinderlot;

/// <summary>The random number generator for all game rules. It is a subtractive generator, whose values depend only on the seed.</summary>
/// <remarks>
/// Do not change the calculations, because client and server must generate the same numbers on every runtime. This class is in the root
/// namespace, so that game code uses it instead of the framework's <c>Random</c>.
/// </remarks>
public class Random
{
    private const int Modulus = int.MaxValue;
    private const int SeedConstant = 161_803_398;
    private const int Last = 55;

    private readonly int[] state = new int[Last + 1]; // the first index is 1, so state[0] is not used
    private int cursor;
    private int partner = 21;

    /// <summary>Creates a generator with the current tick count as the seed, for numbers that the server does not repeat.</summary>
    public Random()
        : this(Environment.TickCount)
    {
    }

    public Random(int seed)
    {
        int previous = SeedConstant - (seed == int.MinValue ? Modulus : Math.Abs(seed));
        int current = 1;
        state[Last] = previous;

        for (int i = 1; i < Last; i++)
        {
            state[21 * i % Last] = current;
            (previous, current) = (current, Wrap(previous - current));
        }

        for (int round = 0; round < 4; round++)
        {
            for (int i = 1; i <= Last; i++)
                state[i] = Wrap(state[i] - state[1 + (i + 30) % Last]);
        }
    }

    /// <summary>Returns a number that is at least 0 and less than <see cref="int.MaxValue"/>.</summary>
    public int Next()
    {
        cursor = cursor == Last ? 1 : cursor + 1;
        partner = partner == Last ? 1 : partner + 1;

        int difference = state[cursor] - state[partner];
        int sample = difference == Modulus ? Modulus - 1 : Wrap(difference);
        state[cursor] = sample;
        return sample;
    }

    /// <summary>Returns a number that is at least 0 and less than <paramref name="maxValue"/>.</summary>
    public int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        return (int)(Sample() * maxValue);
    }

    /// <summary>Returns a number that is at least <paramref name="minValue"/> and less than <paramref name="maxValue"/>.</summary>
    public int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);

        long range = (long)maxValue - minValue;
        double sample = range <= int.MaxValue ? Sample() : WideSample();
        return (int)((long)(sample * range) + minValue);
    }

    public double NextDouble() => Sample();

    protected virtual double Sample() => Next() * (1.0 / Modulus);

    private static int Wrap(int value) => value < 0 ? value + Modulus : value;

    // Returns a random number for a range above int.MaxValue. A single sample has only 31 bits, so a second sample determines the sign.
    private double WideSample()
    {
        int magnitude = Next();
        int signed = Next() % 2 == 0 ? -magnitude : magnitude;
        return (signed + 2_147_483_646.0) / 4_294_967_293.0;
    }
}

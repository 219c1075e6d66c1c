namespace Brassfold.Cinderlot;

/// <summary>The generator behind every random decision of the rules: a subtractive generator whose sequence is fixed by its seed.</summary>
/// <remarks>
/// Client and server must draw the same numbers on every runtime, so the arithmetic here may never change. The class lives in the
/// game's root namespace so that a bare <c>Random</c> in game code means this one and not the framework's.
/// </remarks>
public class Random
{
    private const int Modulus = int.MaxValue;
    private const int SeedConstant = 161_803_398;
    private const int Last = 55;

    private readonly int[] state = new int[Last + 1]; // element 0 is never used
    private int cursor;
    private int partner = 21;

    /// <summary>A generator for draws that nobody replays, seeded from the tick count.</summary>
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

    /// <summary>One raw sample, from 0 up to but not including <see cref="int.MaxValue"/>.</summary>
    public int Next()
    {
        cursor = cursor == Last ? 1 : cursor + 1;
        partner = partner == Last ? 1 : partner + 1;

        int difference = state[cursor] - state[partner];
        int sample = difference == Modulus ? Modulus - 1 : Wrap(difference);
        state[cursor] = sample;
        return sample;
    }

    /// <summary>A number from 0 up to but not including <paramref name="maxValue"/>.</summary>
    public int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        return (int)(Sample() * maxValue);
    }

    /// <summary>A number from <paramref name="minValue"/> up to but not including <paramref name="maxValue"/>.</summary>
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

    // One raw sample has 31 bits, too few for a range this wide: a second one supplies the sign.
    private double WideSample()
    {
        int magnitude = Next();
        int signed = Next() % 2 == 0 ? -magnitude : magnitude;
        return (signed + 2_147_483_646.0) / 4_294_967_293.0;
    }
}

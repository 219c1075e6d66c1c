namespace Brassfold.Cinderlot;

/// <summary>The generator of a battle: it counts its draws, so that it can be stored and sent as (seed, step).</summary>
/// <remarks>A range wider than <see cref="int.MaxValue"/> takes two samples for one step: draw those from a plain generator.</remarks>
public sealed class SerializableRandom : ISerializableRandom
{
    private readonly Random random;

    public SerializableRandom(int seed, int step)
    {
        Seed = seed;
        Step = step;
        random = new Random(seed);

        for (int i = 0; i < step; i++)
            random.Next();
    }

    public int Seed { get; }

    public int Step { get; private set; }

    public int Next()
    {
        Step++;
        return random.Next();
    }

    public int Next(int min, int max)
    {
        // Draw first: refused bounds take no sample, and counting them would leave a restored generator one ahead.
        int value = random.Next(min, max);
        Step++;
        return value;
    }

    public ISerializableRandom Clone() => new SerializableRandom(Seed, Step);
}

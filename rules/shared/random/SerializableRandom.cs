namespace Brassfold.Cinderlot;

/// <summary>
/// The random number generator for battles. It counts its steps, so that the seed and the number of steps are enough to restore it.
/// </summary>
/// <remarks>
/// Do not use ranges above <see cref="int.MaxValue"/>. They need two samples, but count as one step, so the generator could not be restored
/// correctly. For such ranges, use <see cref="Random"/> instead.
/// </remarks>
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
        // Counts the step only after a number has been generated. Invalid limits throw an exception, and a restored generator would
        // otherwise be one step ahead.
        int value = random.Next(min, max);
        Step++;
        return value;
    }

    public ISerializableRandom Clone() => new SerializableRandom(Seed, Step);
}

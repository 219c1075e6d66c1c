namespace Brassfold.Cinderlot;

/// <summary>Draws from a <see cref="Random"/> what asks for an <see cref="IRandom"/>.</summary>
public sealed class RandomWrapper(Random random) : IRandom
{
    /// <summary>Seeded from the clock, for decisions that nobody replays.</summary>
    public RandomWrapper()
        : this(new Random())
    {
    }

    public int Next() => random.Next();

    public int Next(int min, int max) => random.Next(min, max);
}

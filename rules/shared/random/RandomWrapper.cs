namespace Brassfold.Cinderlot;

/// <summary>Allows code that requires an <see cref="IRandom"/> to use a <see cref="Random"/>.</summary>
public sealed class RandomWrapper(Random random) : IRandom
{
    /// <summary>Creates a generator with the current tick count as the seed, for numbers that the server does not repeat.</summary>
    public RandomWrapper()
        : this(new Random())
    {
    }

    public int Next() => random.Next();

    public int Next(int min, int max) => random.Next(min, max);
}

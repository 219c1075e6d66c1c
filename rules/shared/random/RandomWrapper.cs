namespace Brassfold.Cinderlot;

/// <summary>A clock-seeded <see cref="IRandom"/> for decisions that are never replayed.</summary>
public sealed class RandomWrapper : IRandom
{
    private readonly Random random = new();

    public int Next() => random.Next();

    public int Next(int min, int max) => random.Next(min, max);
}

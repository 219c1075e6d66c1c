namespace Brassfold.Cinderlot;

/// <summary>A source of random whole numbers.</summary>
public interface IRandom
{
    int Next();

    /// <summary>A number from <paramref name="min"/> up to but not including <paramref name="max"/>.</summary>
    int Next(int min, int max);
}

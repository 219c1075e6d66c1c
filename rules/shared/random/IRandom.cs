namespace Brassfold.Cinderlot;

/// <summary>A generator of random integers.</summary>
public interface IRandom
{
    int Next();

    /// <summary>Returns a number that is at least <paramref name="min"/> and less than <paramref name="max"/>.</summary>
    int Next(int min, int max);
}

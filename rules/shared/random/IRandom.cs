namespace Brassfold.Cinderlot;

/// <summary>A generator of random integers.</summary>
public interface IRandom
{
    int Next();

    /// <summary>Returns a number from <paramref name="min"/> to below <paramref name="max"/>.</summary>
    int Next(int min, int max);
}

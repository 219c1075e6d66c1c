namespace Brassfold.Cinderlot;

/// <summary>Something that can be compared with another field by field.</summary>
public interface IEqualByValue<in T>
{
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    bool IsEqualByValueTo(T other);
}

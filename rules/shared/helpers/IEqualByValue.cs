namespace Brassfold.Cinderlot;

/// <summary>An object that can be compared with another one field by field.</summary>
public interface IEqualByValue<in T>
{
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool IsEqualByValueTo(T other);
}

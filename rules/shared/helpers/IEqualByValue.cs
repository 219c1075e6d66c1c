namespace Brassfold.Cinderlot;

/// <summary>An object that can be compared with another one field by field.</summary>
public interface IEqualByValue<in T>
{
    /// <summary>Returns whether all fields of both objects are equal.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool IsEqualByValueTo(T other);
}

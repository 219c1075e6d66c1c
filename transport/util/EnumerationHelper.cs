namespace Tarnel.Util;

/// <summary>Sequences for callers that have a single item.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public static class EnumerationHelper
{
    public static IEnumerable<T> SingleItemAsEnumerable<T>(this T item)
    {
        yield return item;
    }
}

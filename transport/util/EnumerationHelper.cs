namespace Tarnel.Util;

/// <summary>Converts a single item to a sequence.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public static class EnumerationHelper
{
    public static IEnumerable<T> SingleItemAsEnumerable<T>(this T item)
    {
        yield return item;
    }
}

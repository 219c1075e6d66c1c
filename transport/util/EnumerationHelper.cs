namespace Tarnel.Util;

/// <summary>Converts a single item to a sequence.</summary>
/// <remarks>The game does not use this. It is kept for other programs that use this library.</remarks>
public static class EnumerationHelper
{
    public static IEnumerable<T> SingleItemAsEnumerable<T>(this T item)
    {
        yield return item;
    }
}

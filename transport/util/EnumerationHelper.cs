namespace Tarnel.Util;

/// <summary>Converts a single item to a sequence.</summary>
/// <remarks>For other programs. The game does not use this.</remarks>
public static class EnumerationHelper
{
    public static IEnumerable<T> SingleItemAsEnumerable<T>(this T item)
    {
        yield return item;
    }
}

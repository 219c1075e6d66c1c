namespace Tarnel.Util;

/// <summary>Sequences for callers that have a single item.</summary>
public static class EnumerationHelper
{
    public static IEnumerable<T> SingleItemAsEnumerable<T>(this T item)
    {
        yield return item;
    }
}

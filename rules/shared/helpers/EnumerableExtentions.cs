namespace Brassfold.Cinderlot;

/// <summary>Adds functions for sequences, such as <c>MinBy</c> and <c>MaxBy</c>.</summary>
/// <remarks>
/// If several items are equal, <c>MinBy</c> and <c>MaxBy</c> return the last one, unlike the framework's methods. The choice of an arena
/// league depends on this. Because this class is in the root namespace, game code uses it by default. These two methods throw if the
/// sequence is empty. If this can happen, call <c>Enumerable.MinBy</c> or <c>Enumerable.MaxBy</c> explicitly.
/// </remarks>
public static class EnumerableExtentions
{
    public static T MinBy<T>(this IEnumerable<T> items, Func<T, decimal> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MinBy<T>(this IEnumerable<T> items, Func<T, int> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MinBy<T>(this IEnumerable<T> items, Func<T, float> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, decimal> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, int> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, float> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    /// <summary>Replaces the contents of <paramref name="buffer"/> by the items and returns it.</summary>
    public static List<T> ToList<T>(this IEnumerable<T> items, List<T> buffer)
    {
        buffer.Clear();
        buffer.AddRange(items);
        return buffer;
    }

    /// <summary>Replaces the contents of <paramref name="source"/> by the items, which may be a query on the same list.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static void ToSourceList<T>(this IEnumerable<T> items, List<T> source, List<T> buffer) => items.ToList(buffer).ToList(source);

    public static string ToStringFull<T>(this IEnumerable<T> collection) => string.Join(", ", collection);

    public static string ToStringFull<T>(this IEnumerable<T> collection, Func<T, string> selector) =>
        collection.Select(selector).ToStringFull();

    private static T Pick<T>(IEnumerable<T> items, Func<T, T, bool> beats) =>
        items.Aggregate((kept, next) => beats(kept, next) ? kept : next);
}

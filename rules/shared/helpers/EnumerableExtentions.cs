namespace Brassfold.Cinderlot;

/// <summary>Picks, refills and joins over sequences.</summary>
/// <remarks>
/// Unlike the framework's, these <c>MinBy</c> and <c>MaxBy</c> keep the last of equal items, and the rules count on that. They live in
/// the game's root namespace so that game code finds them first. Where there may be no item at all, call <c>Enumerable.MinBy</c>: these
/// throw.
/// </remarks>
public static class EnumerableExtentions
{
    public static T MinBy<T>(this IEnumerable<T> items, Func<T, decimal> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MinBy<T>(this IEnumerable<T> items, Func<T, int> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MinBy<T>(this IEnumerable<T> items, Func<T, float> weightKey) => Pick(items, (a, b) => weightKey(a) < weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, decimal> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, int> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    public static T MaxBy<T>(this IEnumerable<T> items, Func<T, float> weightKey) => Pick(items, (a, b) => weightKey(a) > weightKey(b));

    /// <summary>Refills <paramref name="buffer"/> with the items and returns it.</summary>
    public static List<T> ToList<T>(this IEnumerable<T> items, List<T> buffer)
    {
        buffer.Clear();
        buffer.AddRange(items);
        return buffer;
    }

    /// <summary>Refills <paramref name="source"/> with the items, which may be a query over that very list.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public static void ToSourceList<T>(this IEnumerable<T> items, List<T> source, List<T> buffer) => items.ToList(buffer).ToList(source);

    public static string ToStringFull<T>(this IEnumerable<T> collection) => string.Join(", ", collection);

    public static string ToStringFull<T>(this IEnumerable<T> collection, Func<T, string> selector) =>
        collection.Select(selector).ToStringFull();

    private static T Pick<T>(IEnumerable<T> items, Func<T, T, bool> beats) =>
        items.Aggregate((kept, next) => beats(kept, next) ? kept : next);
}

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Notes what a record holds that the tables no longer know, while it is loaded. The next save will be without it.</summary>
/// <remarks>A load stays on one thread from beginning to end, and passes through many hands that have no log.</remarks>
public static class LeftOut
{
    [ThreadStatic]
    private static HashSet<string>? noted;

    /// <param name="load">Reads a record.</param>
    /// <param name="report">Is then told each thing once.</param>
    public static T During<T>(Func<T> load, Action<string> report)
    {
        HashSet<string> things = noted = [];
        try
        {
            return load();
        }
        finally
        {
            noted = null;
            foreach (string thing in things) report(thing);
        }
    }

    public static void Note(string kind, object key) => noted?.Add($"{kind} \"{key}\"");

    /// <summary>Keeps the keys that the game still knows, and notes the others.</summary>
    public static IEnumerable<T> Known<T>(this IEnumerable<T> keys, string kind, Func<T, bool> isKnown) where T : notnull =>
        keys.Known(kind, key => key, isKnown);

    /// <summary>The same for records with a key.</summary>
    public static IEnumerable<T> Known<T>(this IEnumerable<T> records, string kind, Func<T, object> key, Func<T, bool> isKnown)
    {
        foreach (T record in records)
        {
            if (isKnown(record)) yield return record;
            else Note(kind, key(record));
        }
    }
}

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Collects the keys in a record that the current tables no longer contain. The next save does not contain them.</summary>
/// <remarks>
/// Uses a thread-static field, because loading a record stays on one thread, and most of the involved methods have no log.
/// </remarks>
public static class LeftOut
{
    [ThreadStatic]
    private static HashSet<string>? noted;

    /// <param name="load">Loads a record.</param>
    /// <param name="report">Called once for each unknown key after loading.</param>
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

    /// <summary>Returns the known keys and reports the others.</summary>
    public static IEnumerable<T> Known<T>(this IEnumerable<T> keys, string kind, Func<T, bool> isKnown) where T : notnull =>
        keys.Known(kind, key => key, isKnown);

    /// <summary>Returns the records with a known key and reports the others.</summary>
    public static IEnumerable<T> Known<T>(this IEnumerable<T> records, string kind, Func<T, object> key, Func<T, bool> isKnown)
    {
        foreach (T record in records)
        {
            if (isKnown(record)) yield return record;
            else Note(kind, key(record));
        }
    }
}

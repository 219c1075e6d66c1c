namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Collects the keys in a player record that no longer exist in the game, so that the session can log them.</summary>
/// <remarks>
/// Uses a thread-static field, because loading a record stays on one thread, and most of the involved methods have no log.
/// </remarks>
public static class UnknownKeys
{
    [ThreadStatic]
    private static HashSet<string>? found;

    /// <param name="load">The function that loads a record. Its unknown keys are collected.</param>
    /// <param name="report">Called once for each unknown key after loading.</param>
    public static T Collect<T>(Func<T> load, Action<string> report)
    {
        HashSet<string> keys = found = [];
        try
        {
            return load();
        }
        finally
        {
            found = null;
            foreach (string key in keys) report(key);
        }
    }

    public static void Add(string kind, object key) => found?.Add($"{kind} \"{key}\"");

    /// <summary>Returns the keys that still exist in the game and collects the others for the report.</summary>
    public static IEnumerable<T> WhereKnown<T>(this IEnumerable<T> keys, string kind, Func<T, bool> isKnown) where T : notnull =>
        keys.WhereKnown(kind, key => key, isKnown);

    /// <summary>Returns the records whose key still exists in the game and collects the keys of the others for the report.</summary>
    public static IEnumerable<T> WhereKnown<T>(this IEnumerable<T> records, string kind, Func<T, object> key, Func<T, bool> isKnown)
    {
        foreach (T record in records)
        {
            if (isKnown(record)) yield return record;
            else Add(kind, key(record));
        }
    }
}

using System.Numerics;

namespace Brassfold.Cinderlot;

/// <summary>Helpers for dictionaries that count amounts.</summary>
public static class DictionaryExtentions
{
    /// <summary>Adds a value to the entry with this key, or creates the entry.</summary>
    public static void CreateOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, TValue value)
        where TValue : INumber<TValue>
    {
        dict[key] = dict.TryGetValue(key, out TValue? held) ? held + value : value;
    }
}

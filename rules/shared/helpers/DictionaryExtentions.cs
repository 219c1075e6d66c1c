using System.Numerics;

namespace Brassfold.Cinderlot;

/// <summary>Adds up amounts in a dictionary, such as the resources in a reward.</summary>
public static class DictionaryExtentions
{
    /// <summary>Adds a value to the entry with this key. If there is no such entry, creates one with the value.</summary>
    public static void CreateOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, TValue value)
        where TValue : INumber<TValue>
    {
        dict[key] = dict.TryGetValue(key, out TValue? held) ? held + value : value;
    }
}

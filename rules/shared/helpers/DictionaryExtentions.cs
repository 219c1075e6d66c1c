using System.Numerics;

namespace Brassfold.Cinderlot;

/// <summary>Counting into dictionaries.</summary>
public static class DictionaryExtentions
{
    /// <summary>Adds to the amount under a key, starting it when the key is new.</summary>
    public static void CreateOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key, TValue value)
        where TValue : INumber<TValue>
    {
        dict[key] = dict.TryGetValue(key, out TValue? held) ? held + value : value;
    }
}

using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A dictionary whose read-only interface returns the values as <typeparamref name="ITValue"/>.</summary>
public class InterfaceValueDictionary<TKey, TValue, ITValue> : Dictionary<TKey, TValue>, IReadOnlyDictionary<TKey, ITValue>
    where TKey : notnull
    where TValue : ITValue
{
    public InterfaceValueDictionary()
    {
    }

    public InterfaceValueDictionary(IDictionary<TKey, TValue> dictionary)
        : base(dictionary)
    {
    }

    IEnumerable<TKey> IReadOnlyDictionary<TKey, ITValue>.Keys => Keys;

    IEnumerable<ITValue> IReadOnlyDictionary<TKey, ITValue>.Values => Values.Cast<ITValue>();

    ITValue IReadOnlyDictionary<TKey, ITValue>.this[TKey key] => this[key];

    bool IReadOnlyDictionary<TKey, ITValue>.TryGetValue(TKey key, [MaybeNullWhen(false)] out ITValue value)
    {
        bool found = TryGetValue(key, out TValue? held);
        value = held;
        return found;
    }

    IEnumerator<KeyValuePair<TKey, ITValue>> IEnumerable<KeyValuePair<TKey, ITValue>>.GetEnumerator()
    {
        foreach ((TKey key, TValue value) in this)
            yield return new KeyValuePair<TKey, ITValue>(key, value);
    }
}

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A key and its value, which cannot be changed through this interface.</summary>
public interface IPair<out TKey, out TValue>
{
    TKey Key { get; }

    TValue Value { get; }
}

/// <summary>A key and its value, which can both be changed.</summary>
public sealed class Pair<TKey, TValue>(TKey key, TValue value) : IPair<TKey, TValue>
{
    public Pair(KeyValuePair<TKey, TValue> pair)
        : this(pair.Key, pair.Value)
    {
    }

    public TKey Key { get; set; } = key;

    public TValue Value { get; set; } = value;
}

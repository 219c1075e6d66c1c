using System.Collections.Concurrent;

namespace Tarnel.Util.Pooling.Objects;

/// <summary>A thread-safe pool of objects of any type. A maximum below 1 means no limit.</summary>
public sealed class ObjectPool(int maxObjectsByType = -1) : IObjectPool
{
    private readonly ConcurrentDictionary<Type, ConcurrentBag<object>> cache = new();

    public static ObjectPool Shared { get; } = new();

    public object Pop(Type type, Func<object> generator)
    {
        if (!BagOf(type).TryTake(out object? idle)) return generator();

        (idle as IPoolObject)?.OnTookFromPool();
        return idle;
    }

    public T Pop<T>() where T : class, new() => Pop(static () => new T());

    public T Pop<T>(Func<T> generator) where T : class => (T)Pop(typeof(T), generator);

    public ObjectHolder<T> PopWithHolder<T>(Func<T> generator) where T : class => new(this, Pop(generator));

    public void Return(object value)
    {
        ConcurrentBag<object> bag = BagOf(value.GetType());
        if (maxObjectsByType > 0 && bag.Count >= maxObjectsByType) return;

        (value as IPoolObject)?.OnReturnToPool();
        bag.Add(value);
    }

    public void Return(IEnumerable<object> values)
    {
        foreach (object value in values)
            Return(value);
    }

    public void Clear() => cache.Clear();

    /// <summary>Returns the number of unused objects of each type.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public Dictionary<Type, int> GetStatsByType() => cache.ToDictionary(pair => pair.Key, pair => pair.Value.Count);

    private ConcurrentBag<object> BagOf(Type type) => cache.GetOrAdd(type, static _ => []);
}

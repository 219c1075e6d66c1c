using System.Collections.Concurrent;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Stores objects for reuse. If the pool is empty, it creates a new object. All threads can use it at the same time.</summary>
public sealed class ObjectPool<T>
{
    private readonly ConcurrentBag<T> pool = [];
    private readonly Func<T> objectGenerator;

    public ObjectPool(Func<T> objectGenerator, int poolCapacity)
    {
        this.objectGenerator = objectGenerator;
        for (int i = 0; i < poolCapacity; i++)
            pool.Add(objectGenerator());
    }

    public T GetObject() => pool.TryTake(out T? item) ? item : objectGenerator();

    /// <summary>Returns an object to the pool. The caller must reset the object first.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void PutObject(T item) => pool.Add(item);
}

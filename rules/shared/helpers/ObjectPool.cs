using System.Collections.Concurrent;

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A thread-safe pool that makes a new object whenever it is empty.</summary>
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

    /// <summary>Takes an object back as it is: resetting it is up to the caller.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public void PutObject(T item) => pool.Add(item);
}

using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Tarnel.Util.Pooling.Objects;

/// <summary>A thread-safe pool of objects of one type. It returns the newest object first. A maximum below 1 means no limit.</summary>
public sealed class GenericPool<T> : IDisposable
{
    private readonly ConcurrentStack<T> stack;
    private readonly Func<T>? generator;
    private readonly int maxCount;
    private volatile bool disposed;

    public GenericPool() : this([])
    {
    }

    public GenericPool(IEnumerable<T> initialValues) => stack = new ConcurrentStack<T>(initialValues);

    public GenericPool(Func<T> generator, int initialCount, int maxCount = -1)
        : this(Enumerable.Range(0, Math.Max(0, initialCount)).Select(_ => generator()))
    {
        this.generator = generator;
        this.maxCount = maxCount;
    }

    public int Count => stack.Count;

    public T Pop()
    {
        CheckDisposed();
        if (TryPop(out T? item)) return item;
        return generator is null ? throw new InvalidOperationException("There is no more items") : generator();
    }

    public bool TryPop([MaybeNullWhen(false)] out T item)
    {
        if (!stack.TryPop(out item)) return false;

        (item as IPoolObject)?.OnTookFromPool();
        return true;
    }

    public void Return(T item)
    {
        CheckDisposed();
        if (maxCount > 0 && stack.Count >= maxCount) return;

        (item as IPoolObject)?.OnReturnToPool();
        stack.Push(item);
    }

    public void Clear()
    {
        bool isDisposable = typeof(T).IsAssignableTo(typeof(IDisposable));
        while (stack.TryPop(out T? item))
            if (isDisposable) (item as IDisposable)?.Dispose();
    }

    public void Dispose()
    {
        disposed = true;
        Clear();
    }

    private void CheckDisposed()
    {
        if (disposed) throw new ObjectDisposedException("GenericPool");
    }
}

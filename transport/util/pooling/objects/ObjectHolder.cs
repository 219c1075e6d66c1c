namespace Tarnel.Util.Pooling.Objects;

/// <summary>
/// Gives access to a pooled object and returns the object to its pool when disposed. If the struct was copied, dispose only one copy.
/// </summary>
public struct ObjectHolder<T>(IObjectPool pool, T value) : IDisposable where T : class
{
    private bool disposed;

    public readonly T Object => disposed
        ? throw new ObjectDisposedException(null, $"Object holder <{typeof(T).Name}> already disposed. Object property can not be accessed")
        : value;

    public void Dispose()
    {
        if (disposed) throw new ObjectDisposedException("ObjectHolder");
        disposed = true;
        pool.Return(value);
    }
}

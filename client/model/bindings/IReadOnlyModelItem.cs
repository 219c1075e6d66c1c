namespace Brassfold.Common.Model.Bindings;

/// <summary>Something that tells bound receivers when it has changed.</summary>
public interface IReadOnlyModelItem
{
    void Bind(Action action);
    void Unbind(Action action);
}

/// <summary>An observable value as its readers see it.</summary>
public interface IReadOnlyModelItem<out T> : IReadOnlyModelItem
{
    T Value { get; }

    void Bind(Action<T> action);
    void Bind(Action<T> action, bool invokeOnStart);
    void Unbind(Action<T> action);
}

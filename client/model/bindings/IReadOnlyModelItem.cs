namespace Brassfold.Common.Model.Bindings;

/// <summary>Notifies its listeners when its value changes. Collections have separate listeners for single items.</summary>
public interface IReadOnlyModelItem
{
    void Bind(Action action);
    void Unbind(Action action);
}

/// <summary>An observable value that cannot be set through this interface.</summary>
public interface IReadOnlyModelItem<out T> : IReadOnlyModelItem
{
    T Value { get; }

    void Bind(Action<T> action);
    void Bind(Action<T> action, bool invokeOnStart);
    void Unbind(Action<T> action);
}

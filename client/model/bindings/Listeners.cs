namespace Brassfold.Common.Model.Bindings;

/// <summary>The listeners of an observable value, in the order in which they were added.</summary>
/// <remarks>
/// The listeners are stored in an array and not in an event, because an event cannot combine delegates of different types, which covariant
/// interfaces produce. Every change creates a new array, so a running notification still calls all listeners with which it started.
/// </remarks>
internal struct Listeners<T>()
{
    private Action<T>[] bound = [];

    public void Add(Action<T>? listener)
    {
        if (listener is not null) bound = [.. bound, listener];
    }

    public void AddOnce(Action<T> listener)
    {
        if (Array.IndexOf(bound, listener) >= 0) throw new ArgumentException("The listener is already bound", nameof(listener));
        Add(listener);
    }

    public void Remove(Action<T>? listener)
    {
        int index = Array.LastIndexOf(bound, listener);
        if (index >= 0) bound = [.. bound.AsSpan(0, index), .. bound.AsSpan(index + 1)];
    }

    public readonly void Notify(T value)
    {
        foreach (Action<T> listener in bound) listener(value);
    }
}

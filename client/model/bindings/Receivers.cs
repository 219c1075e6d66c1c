namespace Brassfold.Common.Model.Bindings;

/// <summary>Receivers of one value, in bind order.</summary>
/// <remarks>
/// An array rather than an event: covariant views bring delegates of different types, which an event cannot combine.
/// It is replaced on every change, so a notification under way keeps the receivers that it started with.
/// </remarks>
internal struct Receivers<T>()
{
    private Action<T>[] bound = [];

    public void Add(Action<T>? receiver)
    {
        if (receiver is not null) bound = [.. bound, receiver];
    }

    public void AddOnce(Action<T> receiver)
    {
        if (Array.IndexOf(bound, receiver) >= 0) throw new ArgumentException("The receiver is bound already", nameof(receiver));
        Add(receiver);
    }

    public void Remove(Action<T>? receiver)
    {
        int index = Array.LastIndexOf(bound, receiver);
        if (index >= 0) bound = [.. bound.AsSpan(0, index), .. bound.AsSpan(index + 1)];
    }

    public readonly void Notify(T value)
    {
        foreach (Action<T> receiver in bound) receiver(value);
    }
}

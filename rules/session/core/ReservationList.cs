namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A list of offers, recruits or missions that can be refilled while the player is looking at one of them.</summary>
/// <remarks>The previous elements stay available until the next refill. The reserved element stays available until it is removed.</remarks>
public sealed class ReservationList<T> : IReadOnlyReservationList<T> where T : class
{
    private readonly List<T> oldObjects = [];
    private readonly List<T> currentObjects = [];

    public IReadOnlyList<T> CurrentObjects => currentObjects;

    public IEnumerable<T> AllObjects => oldObjects.Concat(currentObjects);

    public T? ReservedObject { get; private set; }

    public bool Setted { get; private set; }

    public T Get(Func<T, bool> predicate) =>
        TryGet(predicate) ?? throw new InvalidOperationException($"The list does not contain this {typeof(T).Name}");

    public T? TryGet(Func<T, bool> predicate) =>
        ReservedObject is not null && predicate(ReservedObject) ? ReservedObject : AllObjects.FirstOrDefault(predicate);

    public bool Contains(Func<T, bool> predicate) => TryGet(predicate) is not null;

    public void Set(IEnumerable<T> newObject)
    {
        // The caller may calculate the new elements from the current ones, so they are read before the list is cleared.
        T[] fill = [.. newObject];

        oldObjects.Clear();
        oldObjects.AddRange(currentObjects);
        currentObjects.Clear();
        currentObjects.AddRange(fill);
        Setted = true;
    }

    public void AddToCurrent(T obj) => currentObjects.Add(obj);

    public bool Remove(Func<T, bool> predicate) => TryGet(predicate) is { } found && Remove(found);

    /// <summary>Removes an element and ends its reservation. Returns false if it is neither a current nor a previous element.</summary>
    public bool Remove(T obj)
    {
        if (ReferenceEquals(obj, ReservedObject)) ReservedObject = null;
        return RemoveFrom(currentObjects, obj) || RemoveFrom(oldObjects, obj);
    }

    /// <summary>Reserves a current or previous element instead of the one reserved before.</summary>
    public void ReserveObject(Func<T, bool> predicate) =>
        ReservedObject = currentObjects.Concat(oldObjects).FirstOrDefault(predicate)
            ?? throw new NullReferenceException("No one object to reserve - " + typeof(T).Name);

    private static bool RemoveFrom(List<T> fill, T obj)
    {
        int index = fill.FindIndex(held => ReferenceEquals(held, obj));
        if (index >= 0) fill.RemoveAt(index);
        return index >= 0;
    }
}

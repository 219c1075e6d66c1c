namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stock of offers, recruits or missions that does not pull away what the player is looking at when it is refilled.</summary>
/// <remarks>The previous fill stays reachable for one more refill, the reserved element for any number of them.</remarks>
public sealed class ReservationList<T> : IReadOnlyReservationList<T> where T : class
{
    private readonly List<T> oldObjects = [];
    private readonly List<T> currentObjects = [];

    public IReadOnlyList<T> CurrentObjects => currentObjects;

    public IEnumerable<T> AllObjects => oldObjects.Concat(currentObjects);

    public T? ReservedObject { get; private set; }

    public bool Setted { get; private set; }

    public T Get(Func<T, bool> predicate) =>
        TryGet(predicate) ?? throw new InvalidOperationException($"The list holds no such {typeof(T).Name}");

    public T? TryGet(Func<T, bool> predicate) =>
        ReservedObject is not null && predicate(ReservedObject) ? ReservedObject : AllObjects.FirstOrDefault(predicate);

    public bool Contains(Func<T, bool> predicate) => TryGet(predicate) is not null;

    public void Set(IEnumerable<T> newObject)
    {
        // Read before clearing: the new fill may be made from the present one.
        T[] fill = [.. newObject];

        oldObjects.Clear();
        oldObjects.AddRange(currentObjects);
        currentObjects.Clear();
        currentObjects.AddRange(fill);
        Setted = true;
    }

    public void AddToCurrent(T obj) => currentObjects.Add(obj);

    public bool Remove(Func<T, bool> predicate) => TryGet(predicate) is { } found && Remove(found);

    /// <summary>Ends the element's reservation and takes it out; false when it was in neither fill, reserved or not.</summary>
    public bool Remove(T obj)
    {
        if (ReferenceEquals(obj, ReservedObject)) ReservedObject = null;
        return RemoveFrom(currentObjects, obj) || RemoveFrom(oldObjects, obj);
    }

    /// <summary>Pins an element of either fill in place of the one pinned before.</summary>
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

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A list of offers, recruits or missions that can be refilled while the player is looking at one of them.</summary>
/// <remarks>
/// After a refill, the replaced elements stay available until the next refill. The reserved element stays available until it is removed or
/// another one is reserved.
/// </remarks>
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

    /// <summary>
    /// Removes an element and ends its reservation. Returns false if the element is neither a current one nor one that the last refill has
    /// replaced.
    /// </summary>
    public bool Remove(T obj)
    {
        if (ReferenceEquals(obj, ReservedObject)) ReservedObject = null;
        return RemoveFrom(currentObjects, obj) || RemoveFrom(oldObjects, obj);
    }

    /// <summary>
    /// Reserves the first element that meets the condition, so that it stays available after refills. This ends the reservation of any
    /// other element.
    /// </summary>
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

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A read-only view of a <see cref="ReservationList{T}"/>.</summary>
public interface IReadOnlyReservationList<T> where T : class
{
    IReadOnlyList<T> CurrentObjects { get; }

    /// <summary>The elements that the last refill has replaced, followed by the current ones.</summary>
    IEnumerable<T> AllObjects { get; }

    T? ReservedObject { get; }

    /// <summary>Whether the list has ever been filled.</summary>
    bool Setted { get; }

    T Get(Func<T, bool> predicate);

    T? TryGet(Func<T, bool> predicate);
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A <see cref="ReservationList{T}"/> as those see it who do not refill it.</summary>
public interface IReadOnlyReservationList<T> where T : class
{
    IReadOnlyList<T> CurrentObjects { get; }

    /// <summary>The previous fill, then the current one.</summary>
    IEnumerable<T> AllObjects { get; }

    T? ReservedObject { get; }

    /// <summary>Whether the list was ever filled.</summary>
    bool Setted { get; }

    T Get(Func<T, bool> predicate);

    T? TryGet(Func<T, bool> predicate);
}

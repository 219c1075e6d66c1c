namespace Brassfold.Common.Model;

/// <summary>
/// Compares objects by a predicate. Hash codes are still those of the objects, so a set finds an equal object only if the hash codes are
/// equal, too.
/// </summary>
public sealed class EqualityComparer<T>(Func<T, T, bool>? predicate) : System.Collections.Generic.EqualityComparer<T>
{
    public override bool Equals(T? x, T? y) => predicate is not null && predicate(x!, y!);

    public override int GetHashCode(T obj) => obj?.GetHashCode() ?? 0;
}

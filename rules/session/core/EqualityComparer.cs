namespace Brassfold.Common.Model;

/// <summary>Compares by a predicate. Hashes stay the objects' own, so a set matches two of them only when those agree too.</summary>
public sealed class EqualityComparer<T>(Func<T, T, bool>? predicate) : System.Collections.Generic.EqualityComparer<T>
{
    public override bool Equals(T? x, T? y) => predicate is not null && predicate(x!, y!);

    public override int GetHashCode(T obj) => obj?.GetHashCode() ?? 0;
}

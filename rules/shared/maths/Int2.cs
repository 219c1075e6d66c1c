namespace Brassfold.Cinderlot;

/// <summary>
/// A cell of the map: <see cref="x"/> is its column, <see cref="y"/> is its row. Some sizes and offsets of a map have the same type.
/// </summary>
public readonly record struct Int2(int x, int y)
{
    public override int GetHashCode() => x ^ (y << 2);

    public override string ToString() => $"({x}, {y})";
}

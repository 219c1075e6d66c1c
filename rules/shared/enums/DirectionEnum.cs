namespace Brassfold.Cinderlot.Model;

/// <summary>A direction on the hexagonal map. Opposite directions have opposite signs.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public enum DirectionEnum
{
    none = 0,
    North = 1,
    South = -1,
    NorthWeast = 2,
    NorthEast = 3,
    SouthWeast = -3,
    SouthEast = -2,
}

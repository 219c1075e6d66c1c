using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>One of nine positions in a box.</summary>
public enum Alignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class AlignmentExtensions
{
    /// <summary>
    /// Returns the fractions of the free space that are on the left and above: (0, 0) for the top left corner, (1, 1) for the bottom right
    /// one.
    /// </summary>
    public static Vector2 ToShare(this Alignment alignment) => new Vector2((int)alignment % 3, (int)alignment / 3) / 2;
}

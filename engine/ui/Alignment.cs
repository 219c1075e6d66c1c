using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>One of nine places in a box.</summary>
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

/// <summary>Turns a place into numbers.</summary>
public static class AlignmentExtensions
{
    /// <summary>The shares of the free room that lie to the left and above.</summary>
    public static Vector2 ToShare(this Alignment alignment) => new Vector2((int)alignment % 3, (int)alignment / 3) / 2;
}

using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A triangle on a picture: the pixels that it may cover, and where they lie between its corners.</summary>
internal readonly struct Face
{
    private readonly Vector3 a, b, c;

    public readonly int Left, Right, Top, Bottom;

    /// <summary>Twice its area on the picture.</summary>
    public readonly float Area;

    public Face(Vector3 a, Vector3 b, Vector3 c, int width, int height)
    {
        (this.a, this.b, this.c) = (a, b, c);
        Area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        Left = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X)));
        Right = Math.Min(width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        Top = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y)));
        Bottom = Math.Min(height - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
    }

    public bool IsOnEdge => MathF.Abs(Area) < 1e-3f;

    /// <summary>The shares of the second and the third corner.</summary>
    public (float U, float V) At(float x, float y) => (
        ((x - a.X) * (c.Y - a.Y) - (c.X - a.X) * (y - a.Y)) / Area,
        ((b.X - a.X) * (y - a.Y) - (x - a.X) * (b.Y - a.Y)) / Area);

    public float Depth(float u, float v) => a.Z + (b.Z - a.Z) * u + (c.Z - a.Z) * v;
}

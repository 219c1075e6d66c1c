using System.Numerics;

namespace Cinderlot.Land;

internal struct Triangle
{
    public Vector3 A, B, C; // corners
    public Vector3 NA, NB, NC; // surface normals at the corners
    public Vector2 TA, TB, TC; // texture coordinates of the corners
    public int Surface;
}

/// <summary>
/// A model made of solid shapes, which a <see cref="Diorama"/> renders. x points right along the front, y away from the viewer, z up. One
/// unit is one image pixel.
/// </summary>
internal sealed class Model
{
    public readonly List<Triangle> Triangles = [];
    public readonly List<Surface> Surfaces = [new(Look.Plain, default, default, 0)]; // a placeholder, because number 0 means "no surface"
    public readonly List<(Vector3 Place, float Reach, Rgb Colour)> Lights = [];

    /// <summary>Transforms the shapes that are added next.</summary>
    public Matrix4x4 Place = Matrix4x4.Identity;

    /// <summary>Adds a surface and returns its number, which the methods for shapes expect.</summary>
    public int Add(Look look, uint colour, float size = 12, uint? second = null)
    {
        Rgb first = Colour.Of(colour);
        Surfaces.Add(new(look, first, second is { } other ? Colour.Of(other) : first * .6f, size));
        return Surfaces.Count - 1;
    }

    public void Light(float x, float y, float z, float reach, uint colour) =>
        Lights.Add((Vector3.Transform(new(x, y, z), Place), reach, Colour.Of(colour)));

    public void Box(float x, float y, float z, float width, float depth, float height, int surface, int? top = null)
    {
        Vector3 a = new(x, y, z);
        Vector3 b = new(x + width, y, z);
        Vector3 c = new(x + width, y + depth, z);
        Vector3 d = new(x, y + depth, z);
        Vector3 up = new(0, 0, height);
        Quad(a, b, b + up, a + up, surface);
        Quad(b, c, c + up, b + up, surface);
        Quad(c, d, d + up, c + up, surface);
        Quad(d, a, a + up, d + up, surface);
        Quad(a + up, b + up, c + up, d + up, top ?? surface);
    }

    /// <summary>Adds an upright cylinder, or a cone if the top has a different radius.</summary>
    public void Cylinder(float x, float y, float z, float radius, float height, int surface, float? top = null) =>
        Tube(new(x, y, z), new(x, y, z + height), radius, surface, top);

    public void Tube(Vector3 from, Vector3 to, float radius, int surface, float? end = null)
    {
        float radius2 = end ?? radius;
        float length = (to - from).Length();
        var axis = Vector3.Normalize(to - from);
        var side = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Z) > .9f ? Vector3.UnitX : Vector3.UnitZ));
        var other = Vector3.Cross(axis, side);
        Vector3 lean = axis * ((radius - radius2) / length);
        int count = radius > 40 ? 40 : radius > 12 ? 24 : radius > 4 ? 14 : 8;
        for (int i = 0; i < count; i++)
        {
            float a = i * MathF.Tau / count;
            float b = (i + 1) * MathF.Tau / count;
            float ta = a * radius;
            float tb = b * radius;
            Vector3 u = side * MathF.Cos(a) + other * MathF.Sin(a);
            Vector3 v = side * MathF.Cos(b) + other * MathF.Sin(b);
            Vector3 u2 = to + u * radius2;
            Vector3 v2 = to + v * radius2;
            Add(from + u * radius, from + v * radius, v2, u + lean, v + lean, v + lean, new(ta, 0), new(tb, 0), new(tb, length), surface);
            Add(from + u * radius, v2, u2, u + lean, v + lean, u + lean, new(ta, 0), new(tb, length), new(ta, length), surface);

            Vector2 middle = new(radius, radius);
            Vector2 tu = new(radius + u.X * radius2, radius + u.Y * radius2);
            Add(to, u2, v2, axis, axis, axis, middle, tu, new(radius + v.X * radius2, radius + v.Y * radius2), surface);
            Add(from, from + v * radius, from + u * radius, -axis, -axis, -axis, middle, middle, middle, surface);
        }
    }

    /// <summary>Adds a square bar.</summary>
    public void Beam(Vector3 from, Vector3 to, float width, int surface)
    {
        var axis = Vector3.Normalize(to - from);
        var s = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Z) > .95f ? Vector3.UnitY : Vector3.UnitZ)) * width / 2;
        var t = Vector3.Normalize(Vector3.Cross(axis, s)) * width / 2;
        Vector3 a = -s - t;
        Vector3 b = s - t;
        Vector3 c = s + t;
        Vector3 d = -s + t;
        Quad(from + a, from + b, to + b, to + a, surface);
        Quad(from + b, from + c, to + c, to + b, surface);
        Quad(from + c, from + d, to + d, to + c, surface);
        Quad(from + d, from + a, to + a, to + d, surface);
        Quad(to + a, to + b, to + c, to + d, surface);
        Quad(from + d, from + c, from + b, from + a, surface);
    }

    /// <summary>Adds a cable that sags between two points.</summary>
    public void Rope(Vector3 from, Vector3 to, float sag, float width, int surface)
    {
        const int count = 10;
        Vector3 At(int i)
        {
            float k = i / (float)count;
            return Vector3.Lerp(from, to, k) - new Vector3(0, 0, sag * 4 * k * (1 - k));
        }

        for (int i = 0; i < count; i++) Beam(At(i), At(i + 1), width, surface);
    }

    public void Ball(Vector3 middle, Vector3 radius, int surface)
    {
        const int around = 18, high = 10;
        Vector3 At(int i, int j)
        {
            float a = i * MathF.Tau / around;
            float b = j * MathF.PI / high - MathF.PI / 2;
            return new(MathF.Cos(a) * MathF.Cos(b), MathF.Sin(a) * MathF.Cos(b), MathF.Sin(b));
        }
        Vector2 Pattern(Vector3 v) => new(v.X * radius.X, v.Z * radius.Z);
        void Side(Vector3 a, Vector3 b, Vector3 c) => Add(
            middle + a * radius, middle + b * radius, middle + c * radius,
            a / radius, b / radius, c / radius, Pattern(a), Pattern(b), Pattern(c), surface);

        for (int i = 0; i < around; i++)
            for (int j = 0; j < high; j++)
            {
                Side(At(i, j), At(i + 1, j), At(i + 1, j + 1));
                Side(At(i, j), At(i + 1, j + 1), At(i, j + 1));
            }
    }

    /// <summary>
    /// Adds an upright plate from the x and z coordinates of its outline. The straight line from the average of all corners to each corner
    /// must be inside the outline.
    /// </summary>
    public void Plate(float y, float thickness, int surface, params ReadOnlySpan<Vector2> outline)
    {
        Vector2 middle = Vector2.Zero;
        foreach (Vector2 corner in outline) middle += corner / outline.Length;

        float back = y + thickness;
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 u = outline[i];
            Vector2 v = outline[(i + 1) % outline.Length];
            Vector3 At(Vector2 point, float depth) => new(point.X, depth, point.Y);
            Vector3 front = -Vector3.UnitY;
            Add(At(middle, y), At(u, y), At(v, y), front, front, front, middle, u, v, surface);
            Add(At(middle, back), At(v, back), At(u, back), -front, -front, -front, middle, v, u, surface);
            Quad(At(u, y), At(v, y), At(v, back), At(u, back), surface);
        }
    }

    public void Flag(float x, float y, float z, float width, float height, int surface)
    {
        const int count = 6;
        Vector3 At(int i, float up)
        {
            float k = i / (float)count;
            float wave = MathF.Sin(k * 5f + .6f) * 2;
            return new(x + width * k, y + MathF.Sin(k * 5.2f) * width * .10f, z + up * (1 - k * .15f) - k * width * .10f + wave);
        }

        for (int i = 0; i < count; i++)
        {
            Vector3 a = At(i, 0);
            Vector3 b = At(i + 1, 0);
            Vector3 c = At(i + 1, height);
            Vector3 d = At(i, height);
            Vector3 n = Vector3.Cross(b - a, d - a);
            float u = width * i / count;
            float v = width * (i + 1) / count;
            Add(a, b, c, n, n, n, new(u, 0), new(v, 0), new(v, height), surface);
            Add(a, c, d, n, n, n, new(u, 0), new(v, height), new(u, height), surface);
        }
    }

    /// <summary>Adds a flat face with four corners. Its texture runs from a to b and from a to d.</summary>
    private void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int surface)
    {
        Vector3 n = Vector3.Cross(b - a, d - a);
        float width = (b - a).Length();
        float height = (d - a).Length();
        Add(a, b, c, n, n, n, new(0, 0), new(width, 0), new(width, height), surface);
        Add(a, c, d, n, n, n, new(0, 0), new(width, height), new(0, height), surface);
    }

    private void Add(
        Vector3 a, Vector3 b, Vector3 c, Vector3 na, Vector3 nb, Vector3 nc, Vector2 ta, Vector2 tb, Vector2 tc, int surface) =>
        Triangles.Add(new()
        {
            A = Vector3.Transform(a, Place),
            B = Vector3.Transform(b, Place),
            C = Vector3.Transform(c, Place),
            NA = Turn(na),
            NB = Turn(nb),
            NC = Turn(nc),
            TA = ta,
            TB = tb,
            TC = tc,
            Surface = surface,
        });

    private Vector3 Turn(Vector3 normal) => Vector3.Normalize(Vector3.TransformNormal(normal, Place));
}

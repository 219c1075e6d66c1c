using System.Numerics;

namespace Cinderlot.Land;

/// <summary>A depth map from the direction of the sun. Points behind the nearest surface are in the shade.</summary>
internal sealed class ShadowMap
{
    private readonly Vector3 toSun, right, up;
    private readonly Vector2 corner;
    private readonly float scale;
    private readonly int width, height;
    private readonly float[] nearest;

    public ShadowMap(Model model, Vector3 toSun, float finest)
    {
        this.toSun = toSun;
        right = Vector3.Normalize(Vector3.Cross(toSun, Vector3.UnitZ));
        up = Vector3.Cross(right, toSun);
        Vector2 low = new(1e9f), high = new(-1e9f);
        foreach (Triangle t in model.Triangles)
            foreach (Vector3 p in new[] { t.A, t.B, t.C })
            {
                var v = new Vector2(Vector3.Dot(p, right), Vector3.Dot(p, up));
                (low, high) = (Vector2.Min(low, v), Vector2.Max(high, v));
            }

        corner = low;
        scale = MathF.Min(finest, 1400 / MathF.Max(high.X - low.X, high.Y - low.Y));
        width = (int)((high.X - low.X) * scale) + 8;
        height = (int)((high.Y - low.Y) * scale) + 8;
        nearest = new float[width * height];
        Array.Fill(nearest, -1e9f);
        foreach (Triangle t in model.Triangles)
            if (model.Surfaces[t.Surface].Look != Look.Glow) Add(new(View(t.A), View(t.B), View(t.C), width, height));
    }

    /// <summary>Returns the amount of shade: 0 in full light, 1 in full shade.</summary>
    public float At(Vector3 place, Vector3 normal)
    {
        Vector3 q = View(place);
        int x = (int)(q.X - .5f);
        int y = (int)(q.Y - .5f);
        if (x < 1 || y < 1 || x >= width - 2 || y >= height - 2) return 0;

        float u = q.X - .5f - x;
        float v = q.Y - .5f - y;
        float z = q.Z + 1.2f + 1.5f * (1 - MathF.Max(0, Vector3.Dot(normal, toSun)));
        float Dark(int i) => nearest[y * width + x + i] > z ? 1 : 0;
        return Noise.Lerp(Noise.Lerp(Dark(0), Dark(1), u), Noise.Lerp(Dark(width), Dark(width + 1), u), v);
    }

    private Vector3 View(Vector3 p) =>
        new((Vector3.Dot(p, right) - corner.X) * scale + 4, (Vector3.Dot(p, up) - corner.Y) * scale + 4, Vector3.Dot(p, toSun));

    private void Add(Face face)
    {
        if (face.IsOnEdge) return;

        float edge = -.5f / (1 + MathF.Sqrt(MathF.Abs(face.Area)));
        for (int y = face.Top; y <= face.Bottom; y++)
            for (int x = face.Left; x <= face.Right; x++)
            {
                var (u, v) = face.At(x, y);
                if (u < edge || v < edge || u + v > 1 - edge) continue;
                ref float there = ref nearest[y * width + x];
                there = MathF.Max(there, face.Depth(u, v));
            }
    }
}

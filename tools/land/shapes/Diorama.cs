using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Paints a model as a tilted camera sees it: solid faces, patterned surfaces, one sun with cast shadows, worn edges.</summary>
internal sealed partial class Diorama
{
    private const int Over = 2; // samples per picture pixel, in each direction
    private const float ShadowAlpha = .52f;

    // x right, y away from the viewer, z up
    private static readonly Vector3 ToSun = Vector3.Normalize(new(-.71f, -.40f, .58f));

    private static readonly (int X, int Y)[] Around = [(4, 0), (-4, 0), (0, 4), (0, -4), (2, 2), (-2, 2), (2, -2), (-2, -2)];

    /// <summary>Sine and cosine of the camera's pitch.</summary>
    public float SinP { get; init; } = .5f;
    public float CosP { get; init; } = .866f;

    /// <summary>Picture pixels for each unit of the model.</summary>
    public float Scale { get; init; } = 1;

    public Rgb Sun { get; init; } = Colour.Light(1.46f, 1.12f, .76f);
    public Rgb Sky { get; init; } = Colour.Light(.45f, .41f, .51f);
    public Rgb Ground { get; init; } = Colour.Of(0x8F6A4A);
    public Rgb Dust { get; init; } = Colour.Of(0xA87C56);

    /// <summary>What the camera sees at one sample.</summary>
    private struct Sample
    {
        public float Z, U, V; // nearness to the viewer, place on the surface's pattern
        public Vector3 N;
        public int Surface;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public unsafe Result Paint(Model model)
    {
        float k = Scale * Over;
        var (left, top, w, h) = Measure(model);
        Sample[] seen = See(model, left, top, w, h);
        var shadows = new ShadowMap(model, ToSun, k * .8f);

        int width = w / Over, height = h / Over;
        SKBitmap body = Picture.Empty(width, height), shadow = Picture.Empty(width, height), glow = Picture.Empty(width, height);
        uint* bodies = (uint*)body.GetPixels(), shades = (uint*)shadow.GetPixels(), glows = (uint*)glow.GetPixels();
        for (int oy = 0; oy < height; oy++)
            for (int ox = 0; ox < width; ox++)
            {
                int first = oy * Over * w + ox * Over, surface = seen[first].Surface;
                bool isEven = IsEven(seen, first, w);
                Rgb sum = default, light = default;
                float cover = 0, dark = 0;
                for (int j = 0; j < Over; j++)
                    for (int i = 0; i < Over; i++)
                    {
                        // Plain inner pixels need fewer samples.
                        if (isEven && (i != j || surface == 0 && i > 0)) continue;

                        float weight = !isEven ? 1 : surface == 0 ? 4 : 2;
                        int x = ox * Over + i, y = oy * Over + j;
                        ref Sample sample = ref seen[y * w + x];
                        float px = (x + .5f + left) / k, a = -(y + .5f + top) / k;
                        if (sample.Surface == 0)
                        {
                            dark += weight * shadows.At(new(px, a / SinP, 0), Vector3.UnitZ);
                            continue;
                        }

                        float b = sample.Z / k;
                        var place = new Vector3(px, a * SinP - b * CosP, a * CosP + b * SinP);
                        Surface kind = model.Surfaces[sample.Surface];
                        Rgb colour = kind.At(sample.U, sample.V, place, Dust);
                        if (kind.Look == Look.Glow) light += colour * (weight / (Over * Over));
                        else colour = Lit(model, colour, place, seen, x, y, w, h, shadows);
                        sum += Rgb.Clamp(colour, Rgb.Zero, new Rgb(1.6f)) * weight;
                        cover += weight;
                    }

                int o = oy * width + ox;
                if (cover > 0) bodies[o] = Colour.Fade(Colour.Pixel(sum / cover), (uint)(cover / (Over * Over) * 255 + .5f));
                if (light.X + light.Y + light.Z > .01f) glows[o] = Colour.Pixel(light);
                if (dark > 0) shades[o] = Colour.Fade(0x1E1116, (uint)(dark / (Over * Over) * ShadowAlpha * 255));
            }
        return new(body, shadow, glow, -left / Over, -top / Over);
    }

    private Vector3 View(Vector3 p) =>
        new(p.X * Scale * Over, -(p.Y * SinP + p.Z * CosP) * Scale * Over, (-p.Y * CosP + p.Z * SinP) * Scale * Over);

    /// <summary>The room that the model and its shadow take, in samples.</summary>
    private (float Left, float Top, int Width, int Height) Measure(Model model)
    {
        const float highest = 400; // what stands higher throws no shadow on the picture
        const int margin = 8 * Over;
        Vector2 low = new(1e9f), high = new(-1e9f);
        foreach (Triangle t in model.Triangles)
            foreach (Vector3 p in new[] { t.A, t.B, t.C })
                foreach (Vector3 v in new[] { View(p), View(p - ToSun * (MathF.Min(p.Z, highest) / ToSun.Z)) })
                {
                    low = Vector2.Min(low, new(v.X, v.Y));
                    high = Vector2.Max(high, new(v.X, v.Y));
                }

        float left = MathF.Floor((low.X - margin) / Over) * Over, top = MathF.Floor((low.Y - margin) / Over) * Over;
        return (left, top, (int)((high.X + margin - left) / Over + 1) * Over, (int)((high.Y + margin - top) / Over + 1) * Over);
    }

    /// <summary>Finds the nearest face at each sample.</summary>
    private Sample[] See(Model model, float left, float top, int w, int h)
    {
        var seen = new Sample[w * h];
        for (int i = 0; i < seen.Length; i++) seen[i].Z = -1e9f;
        var corner = new Vector3(left, top, 0);
        foreach (Triangle t in model.Triangles)
        {
            var face = new Face(View(t.A) - corner, View(t.B) - corner, View(t.C) - corner, w, h);
            if (face.IsOnEdge) continue;

            for (int y = face.Top; y <= face.Bottom; y++)
                for (int x = face.Left; x <= face.Right; x++)
                {
                    var (u, v) = face.At(x + .5f, y + .5f);
                    if (u < -1e-4f || v < -1e-4f || u + v > 1.0001f) continue;
                    float z = face.Depth(u, v);
                    ref Sample sample = ref seen[y * w + x];
                    if (z <= sample.Z) continue;

                    Vector2 pattern = t.TA + (t.TB - t.TA) * u + (t.TC - t.TA) * v;
                    Vector3 n = t.NA + (t.NB - t.NA) * u + (t.NC - t.NA) * v;
                    if (n.Y * -CosP + n.Z * SinP < 0) n = -n;
                    sample = new() { Z = z, U = pattern.X, V = pattern.Y, N = n, Surface = t.Surface };
                }
        }
        return seen;
    }

    /// <summary>Whether the four samples of a pixel show the same flat surface.</summary>
    private static bool IsEven(Sample[] seen, int first, int w)
    {
        int surface = seen[first].Surface;
        ref Sample a = ref seen[first], b = ref seen[first + w + 1];
        if (seen[first + 1].Surface != surface || seen[first + w].Surface != surface || b.Surface != surface) return false;
        return surface == 0 || Vector3.Dot(a.N, b.N) > .97f * a.N.Length() * b.N.Length();
    }

    private Rgb Lit(Model model, Rgb own, Vector3 place, Sample[] seen, int x, int y, int w, int h, ShadowMap shadows)
    {
        Vector3 n = Vector3.Normalize(seen[y * w + x].N);
        var (bend, hidden) = Edges(seen, x, y, w, h);
        float lit = 1 - shadows.At(place + n * .8f, n), facing = MathF.Max(0, Vector3.Dot(n, ToSun));
        float open = (1 - hidden * .75f) * (1 - .34f * MathF.Exp(-MathF.Max(place.Z, 0) / 13f));
        Rgb bounce = Ground * (MathF.Max(0, .55f - n.Z * .5f) * .34f * MathF.Exp(-place.Z / 90f));
        Rgb colour = own * (Sky * ((.5f + .5f * n.Z) * 1.02f * open) + bounce * open + Sun * (facing * lit * 1.02f * (.55f + .45f * open)));

        // worn bright edges and dark creases
        if (bend > .25f)
            colour += (own * .7f + new Rgb(.14f, .16f, .2f, 0)) * (MathF.Min(bend, 1.2f) * (.16f + .55f * lit * MathF.Max(facing, .25f)));
        else if (bend < -.25f) colour *= 1 + MathF.Max(bend, -1.1f) * .3f;

        foreach (var (lamp, reach, shine) in model.Lights)
        {
            Vector3 way = lamp - place;
            float near = 1 - way.LengthSquared() / (reach * reach);
            if (near <= 0) continue;

            float towards = MathF.Max(0, Vector3.Dot(n, Vector3.Normalize(way)));
            colour += own * shine * (near * near * 1.5f * (.35f + .65f * towards));
        }
        return colour;
    }

    /// <summary>How far the surface bends outwards at a sample, and how much of the sky its neighbours hide.</summary>
    private (float Bend, float Hidden) Edges(Sample[] seen, int x, int y, int w, int h)
    {
        const int far = Over * 5;
        if (x < far || y < far || x >= w - far || y >= h - far) return default;

        int id = y * w + x;
        float z = seen[id].Z, bend = 0, hidden = 0;
        ref Sample left = ref seen[id - Over], right = ref seen[id + Over], up = ref seen[id - Over * w], down = ref seen[id + Over * w];
        if (MathF.Abs(left.Z - z) < far && MathF.Abs(right.Z - z) < far) bend += right.N.X - left.N.X;
        if (MathF.Abs(up.Z - z) < far && MathF.Abs(down.Z - z) < far) bend += (up.N.Y - down.N.Y) * SinP + (up.N.Z - down.N.Z) * CosP;
        foreach (var (dx, dy) in Around)
        {
            float rise = (seen[id + dx * Over + dy * Over * w].Z - z) / far;
            if (rise is > .35f and < 9) hidden += rise < 2 ? .125f : .06f;
        }
        return (bend, hidden);
    }
}

using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Renders the body, the shadow and the glow of a model. Each image pixel is mixed from up to four samples.</summary>
internal sealed class ModelRenderer
{
    private const int Samples = 2; // samples per image pixel in each direction
    private const float ShadowAlpha = .52f;

    // x right, y away from the viewer, z up
    private static readonly Vector3 ToSun = Vector3.Normalize(new(-.71f, -.40f, .58f));

    private static readonly (int X, int Y)[] Around = [(4, 0), (-4, 0), (0, 4), (0, -4), (2, 2), (-2, 2), (2, -2), (-2, -2)];

    private readonly Diorama camera;
    private readonly Model model;
    private readonly float left, top;
    private readonly int width, height;
    private readonly Sample[] seen;
    private readonly ShadowMap shadows;

    public ModelRenderer(Diorama camera, Model model)
    {
        this.camera = camera;
        this.model = model;
        (left, top, width, height) = Measure();
        seen = FindVisibleFaces();
        shadows = new ShadowMap(model, ToSun, Samples * .8f);
    }

    /// <summary>The visible surface at one sample.</summary>
    private struct Sample
    {
        public float Z, U, V; // nearness to the viewer, position on the surface's texture
        public Vector3 N;
        public int Surface;
    }

    /// <summary>The sum of the samples of one pixel.</summary>
    private struct SampleSum
    {
        public Rgb Colour, Light;
        public float Cover, Dark;
    }

    public unsafe Diorama.Result Render()
    {
        int columns = width / Samples;
        int rows = height / Samples;
        SKBitmap body = Picture.Empty(columns, rows);
        SKBitmap shadow = Picture.Empty(columns, rows);
        SKBitmap glow = Picture.Empty(columns, rows);
        uint* bodies = (uint*)body.GetPixels();
        uint* shades = (uint*)shadow.GetPixels();
        uint* glows = (uint*)glow.GetPixels();
        for (int pixel = 0; pixel < columns * rows; pixel++)
        {
            SampleSum all = Mix(pixel % columns * Samples, pixel / columns * Samples);
            if (all.Cover > 0)
                bodies[pixel] = Colour.Fade(
                    Colour.Pixel(all.Colour / all.Cover), (uint)(all.Cover / (Samples * Samples) * 255 + .5f));
            if (all.Light.X + all.Light.Y + all.Light.Z > .01f) glows[pixel] = Colour.Pixel(all.Light);
            if (all.Dark > 0)
                shades[pixel] = Colour.Fade(0x1E1116, (uint)(all.Dark / (Samples * Samples) * ShadowAlpha * 255));
        }

        return new(body, shadow, glow, -left / Samples, -top / Samples);
    }

    private Vector3 View(Vector3 p) => new(
        p.X * Samples, -(p.Y * Camera.SinP + p.Z * Camera.CosP) * Samples, (-p.Y * Camera.CosP + p.Z * Camera.SinP) * Samples);

    /// <summary>Calculates the area that the model and its shadow cover, in samples.</summary>
    private (float Left, float Top, int Width, int Height) Measure()
    {
        const float highest = 400; // the shadows of parts above this height may be cut off
        const int margin = 8 * Samples;
        Vector2 low = new(1e9f), high = new(-1e9f);
        foreach (Vector3 p in model.Triangles.SelectMany(triangle => (Vector3[])[triangle.A, triangle.B, triangle.C]))
            foreach (Vector3 v in (Vector3[])[View(p), View(p - ToSun * (MathF.Min(p.Z, highest) / ToSun.Z))])
            {
                low = Vector2.Min(low, new(v.X, v.Y));
                high = Vector2.Max(high, new(v.X, v.Y));
            }

        float left = MathF.Floor((low.X - margin) / Samples) * Samples;
        float top = MathF.Floor((low.Y - margin) / Samples) * Samples;
        return (left, top, (int)((high.X + margin - left) / Samples + 1) * Samples, (int)((high.Y + margin - top) / Samples + 1) * Samples);
    }

    /// <summary>Finds the face nearest to the viewer at each sample.</summary>
    private Sample[] FindVisibleFaces()
    {
        var samples = new Sample[width * height];
        Array.Fill(samples, new Sample { Z = -1e9f });
        var corner = new Vector3(left, top, 0);
        foreach (Triangle t in model.Triangles)
        {
            var face = new Face(View(t.A) - corner, View(t.B) - corner, View(t.C) - corner, width, height);
            if (face.IsOnEdge) continue;

            for (int y = face.Top; y <= face.Bottom; y++)
                for (int x = face.Left; x <= face.Right; x++)
                {
                    var (u, v) = face.At(x + .5f, y + .5f);
                    if (u < -1e-4f || v < -1e-4f || u + v > 1.0001f) continue;

                    float z = face.Depth(u, v);
                    ref Sample sample = ref samples[y * width + x];
                    if (z <= sample.Z) continue;

                    Vector2 pattern = t.TA + (t.TB - t.TA) * u + (t.TC - t.TA) * v;
                    Vector3 n = t.NA + (t.NB - t.NA) * u + (t.NC - t.NA) * v;
                    if (n.Y * -Camera.CosP + n.Z * Camera.SinP < 0) n = -n;
                    sample = new() { Z = z, U = pattern.X, V = pattern.Y, N = n, Surface = t.Surface };
                }
        }

        return samples;
    }

    /// <summary>Mixes the samples of the pixel that starts at this sample.</summary>
    private SampleSum Mix(int x, int y)
    {
        SampleSum all = default;
        if (!IsUniform(x, y))
        {
            for (int i = 0; i < Samples * Samples; i++) Add(
                ref all, x + i % Samples, y + i / Samples, weight: 1);
        }
        else if (seen[y * width + x].Surface == 0)
        {
            // An empty pixel needs only one sample, which counts four times.
            Add(ref all, x, y, weight: 4);
        }
        else
        {
            Add(ref all, x, y, weight: 2);
            Add(ref all, x + 1, y + 1, weight: 2);
        }

        return all;
    }

    /// <summary>Whether all samples of a pixel show the same, almost flat surface, or no surface.</summary>
    private bool IsUniform(int x, int y)
    {
        int first = y * width + x;
        int surface = seen[first].Surface;
        ref Sample a = ref seen[first];
        ref Sample b = ref seen[first + width + 1];
        if (seen[first + 1].Surface != surface || seen[first + width].Surface != surface || b.Surface != surface) return false;
        return surface == 0 || Vector3.Dot(a.N, b.N) > .97f * a.N.Length() * b.N.Length();
    }

    private void Add(ref SampleSum all, int x, int y, float weight)
    {
        ref Sample sample = ref seen[y * width + x];
        float across = (x + .5f + left) / Samples;
        float up = -(y + .5f + top) / Samples;
        float near = sample.Z / Samples;
        var place = new Vector3(across, up * Camera.SinP - near * Camera.CosP, up * Camera.CosP + near * Camera.SinP);
        float sand = SandAt(place);
        if (sample.Surface == 0 || place.Z < sand)
        {
            Vector3 ground = sample.Surface == 0 ? new(across, up / Camera.SinP, 0) : place with { Z = sand + 2 };
            all.Dark += weight * shadows.At(ground, Vector3.UnitZ);
            return;
        }

        Surface surface = model.Surfaces[sample.Surface];
        Rgb colour = surface.At(sample.U, sample.V, place, camera.Dust);
        if (surface.Look == Look.Glow) all.Light += colour * (weight / (Samples * Samples));
        else colour = Lit(colour, place, x, y);
        all.Colour += Rgb.Clamp(colour, Rgb.Zero, new Rgb(1.6f)) * weight;
        all.Cover += weight;
    }

    /// <summary>Returns the height of the sand at a point.</summary>
    private float SandAt(Vector3 place) => camera.Sand > 0
        ? camera.Sand * (.7f + Noise.At(Noise.Soft, place.X * 1.3f + 90, place.Y * 1.3f + 30) * 1.5f)
        : float.MinValue;

    private Rgb Lit(Rgb own, Vector3 place, int x, int y)
    {
        Vector3 n = Vector3.Normalize(seen[y * width + x].N);
        var (bend, hidden) = Edges(x, y);
        float lit = 1 - shadows.At(place + n * .8f, n);
        float facing = MathF.Max(0, Vector3.Dot(n, ToSun));
        float open = (1 - hidden * .75f) * (1 - .34f * MathF.Exp(-MathF.Max(place.Z, 0) / 13f));
        Rgb sky = camera.Sky * ((.5f + .5f * n.Z) * 1.02f * open);
        Rgb bounce = camera.Ground * (MathF.Max(0, .55f - n.Z * .5f) * .34f * MathF.Exp(-place.Z / 90f));
        Rgb colour = own * (sky + bounce * open + camera.Sun * (facing * lit * 1.02f * (.55f + .45f * open)));

        // Brightens worn edges and darkens creases.
        if (bend > .25f)
            colour += (own * .7f + new Rgb(.14f, .16f, .2f, 0)) * (MathF.Min(bend, 1.2f) * (.16f + .55f * lit * MathF.Max(facing, .25f)));
        else if (bend < -.25f) colour *= 1 + MathF.Max(bend, -1.1f) * .3f;

        foreach (var (lamp, reach, shine) in model.Lights)
        {
            Vector3 toLamp = lamp - place;
            float near = 1 - toLamp.LengthSquared() / (reach * reach);
            if (near <= 0) continue;

            float towards = MathF.Max(0, Vector3.Dot(n, Vector3.Normalize(toLamp)));
            colour += own * shine * (near * near * 1.5f * (.35f + .65f * towards));
        }

        return colour;
    }

    /// <summary>Returns how far the surface bends outwards at a sample, and how much of the sky its neighbours hide.</summary>
    private (float Bend, float Hidden) Edges(int x, int y)
    {
        const int far = Samples * 5;
        if (x < far || y < far || x >= width - far || y >= height - far) return default;

        int id = y * width + x;
        int down = Samples * width;
        float z = seen[id].Z;
        float bend = 0;
        float hidden = 0;
        ref Sample west = ref seen[id - Samples];
        ref Sample east = ref seen[id + Samples];
        ref Sample north = ref seen[id - down];
        ref Sample south = ref seen[id + down];
        if (MathF.Abs(west.Z - z) < far && MathF.Abs(east.Z - z) < far) bend += east.N.X - west.N.X;
        if (MathF.Abs(north.Z - z) < far && MathF.Abs(south.Z - z) < far)
            bend += (north.N.Y - south.N.Y) * Camera.SinP + (north.N.Z - south.N.Z) * Camera.CosP;
        foreach (var (dx, dy) in Around)
        {
            float rise = (seen[id + dx * Samples + dy * down].Z - z) / far;
            if (rise is > .35f and < 9) hidden += rise < 2 ? .125f : .06f;
        }

        return (bend, hidden);
    }
}

using System.Buffers;
using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Paints a terrain or a car as the tilted camera sees it, with shadows of a low sun from the left. Heights and colours are stored by
/// columns, because light, shadows and projection are calculated along a column or from one column to the next.
/// </summary>
internal abstract class Relief(int width, int height, Relief.Margins margins)
{
    private const float SunSlope = .22f; // the number of rows by which a shadow moves away from the viewer per column
    private static readonly Vector3 ToSun = new(-.80f, .36f, .48f); // x points right, y towards the viewer, z up

    /// <summary>
    /// How far the terrain continues beyond each edge of the image, because it can be visible in the image or influence the light there.
    /// </summary>
    internal readonly record struct Margins(int Left, int Right, int Top, int Bottom);

    private readonly int high = height + margins.Top + margins.Bottom;
    private float[] heights = [];
    private Rgb[] colours = [];

    protected int Width => width;
    protected int Height => height;
    protected Margins Beyond => margins;
    protected int GridWidth => width + margins.Left + margins.Right;
    protected int GridHeight => high;

    protected Rgb Sun { get; init; } = Colour.Light(1.13f, .92f, .68f);
    protected Rgb Sky { get; init; } = Colour.Light(.42f, .37f, .43f);

    /// <summary>The height that the edge of a shadow loses per pixel.</summary>
    protected float SunDrop { get; init; } = .78f;

    /// <summary>The fraction of skylight that low ground loses for each pixel of depth below its surroundings.</summary>
    protected float Hollows { get; init; } = .02f;

    /// <summary>Whether ground with a colour of w = 0 is transparent, except for shadows on it.</summary>
    protected bool IsCutOut { get; init; }

    protected virtual void Prepare() { }

    /// <summary>
    /// Calculates a column of the terrain. x is relative to the image and may be negative. The column begins above the image, at the
    /// distance of the upper margin.
    /// </summary>
    protected abstract void FillColumn(int x, Span<float> heights, Span<Rgb> colours);

    /// <summary>Draws objects on the finished ground.</summary>
    protected virtual void Finish(SKCanvas canvas) { }

    public SKBitmap Paint()
    {
        heights = ArrayPool<float>.Shared.Rent(GridWidth * high);
        colours = ArrayPool<Rgb>.Shared.Rent(GridWidth * high);
        Prepare();
        for (int x = 0; x < GridWidth; x++) FillColumn(x - margins.Left, ColumnAt(x), colours.AsSpan(x * high, high));

        SKBitmap picture = Picture.Empty(width, height);
        var surroundings = new Surroundings(heights, GridWidth, high);
        int room = high + Vector<float>.Count * 2;
        float[] shade = new float[room];
        float[] next = new float[room];
        float[] around = new float[room];
        float[] sun = new float[room];
        float[] sky = new float[room];
        Array.Fill(shade, -1e6f);
        Array.Fill(next, -1e6f);
        for (int x = 1; x < width + margins.Left; x++)
        {
            CastShadow(ColumnAt(x - 1), shade, next);
            (shade, next) = (next, shade);
            if (x < margins.Left) continue;

            surroundings.Read(x, around);
            Light(x, shade, around, sun, sky);
            Project(x, sun, sky, picture);
        }

        ArrayPool<float>.Shared.Return(heights);
        ArrayPool<Rgb>.Shared.Return(colours);
        using var canvas = new SKCanvas(picture);
        Finish(canvas);
        return picture;
    }

    private Span<float> ColumnAt(int x) => heights.AsSpan(x * high, high);

    private static Vector<float> Load(ReadOnlySpan<float> values, int at) => new(values[at..]);

    /// <summary>Calculates the shadow for the next column. Everything below the resulting height is in the shadow.</summary>
    private void CastShadow(ReadOnlySpan<float> ground, float[] shade, float[] next)
    {
        for (int y = 0; y < high - Vector<float>.Count; y += Vector<float>.Count)
        {
            var here = Vector.Max(Load(shade, y), Load(ground, y));
            var nearer = Vector.Max(Load(shade, y + 1), Load(ground, y + 1));
            (here + (nearer - here) * SunSlope - new Vector<float>(SunDrop)).CopyTo(next, y);
        }
    }

    /// <summary>Calculates how much sunlight and skylight each point of a column gets.</summary>
    private void Light(int x, float[] shade, float[] around, float[] sun, float[] sky)
    {
        ReadOnlySpan<float> left = ColumnAt(x - 1);
        ReadOnlySpan<float> ground = ColumnAt(x);
        ReadOnlySpan<float> right = ColumnAt(x + 1);
        Vector<float> one = Vector<float>.One;
        Vector<float> zero = Vector<float>.Zero;
        int last = high - 1 - Vector<float>.Count;
        for (int y = 1; y < high - 1; y += Vector<float>.Count)
        {
            y = Math.Min(y, last);
            Vector<float> z = Load(ground, y);
            Vector<float> dx = (Load(right, y) - Load(left, y)) * .5f;
            Vector<float> dy = (Load(ground, y + 1) - Load(ground, y - 1)) * (.5f * Camera.SinP);
            Vector<float> up = one / Vector.SquareRoot(dx * dx + dy * dy + one);
            Vector<float> facing = Vector.Max((new Vector<float>(ToSun.Z) - dx * ToSun.X - dy * ToSun.Y) * up, zero);
            Vector<float> lit = one - Vector.Min(Vector.Max((Load(shade, y) - z) * .45f, zero), one);
            Vector<float> open = one - (Load(around, y) - z) * Hollows;
            open = Vector.Min(Vector.Max(open, new Vector<float>(.45f)), new Vector<float>(1.12f));
            (facing * lit * (open * .75f + new Vector<float>(.5f))).CopyTo(sun, y);
            ((up * .45f + new Vector<float>(.55f)) * open).CopyTo(sky, y);
        }
    }

    /// <summary>Draws a column from the front to the back. Points that are hidden behind nearer ones are skipped.</summary>
    private unsafe void Project(int x, float[] sun, float[] sky, SKBitmap picture)
    {
        ReadOnlySpan<float> ground = ColumnAt(x);
        ReadOnlySpan<Rgb> own = colours.AsSpan(x * high, high);
        uint* pixels = (uint*)picture.GetPixels() + (x - margins.Left);

        int top = height;
        int first = high - 2;
        float nearRow = height + margins.Bottom - 2 - ground[first] * Camera.CosP;
        Rgb near = Lit(own[first], sun[first], sky[first]);
        for (int y = first; y >= 1 && top > 0; y--)
        {
            float row = y - margins.Top - ground[y] * Camera.CosP;
            if (row >= top && ground[y - 1] - ground[y] < 1)
            {
                nearRow = row;
                if (y > 1 && y - 1 - margins.Top - ground[y - 1] * Camera.CosP >= top) continue;
            }

            Rgb colour = Lit(own[y], sun[y], sky[y]);
            if (row < top)
            {
                int to = Math.Max(0, (int)MathF.Ceiling(row));
                float span = nearRow - row;
                bool isClear = IsCutOut && colour.W == 0;
                bool isPlain = span <= 1.01f || IsCutOut && near.W == 0;
                uint pixel = isClear ? ShadowAlone(sun[y]) : Colour.Pixel(colour);
                for (int q = top - 1; q >= to; q--)
                {
                    Rgb Between() => Colour.Mix(colour, near, Math.Clamp((q - row) / span, 0, 1));
                    pixels[q * width] = isClear || isPlain ? pixel : Colour.Pixel(Between());
                }
                top = Math.Min(top, to);
            }
            (nearRow, near) = (row, colour);
        }
    }

    private Rgb Lit(Rgb own, float sun, float sky)
    {
        Rgb colour = own * (Sky * sky + Sun * sun);
        colour.W = own.W;
        return colour;
    }

    private static uint ShadowAlone(float sun) => (uint)(Math.Clamp(1 - sun / (ToSun.Z * 1.25f), 0, 1) * 150) << 24;
}

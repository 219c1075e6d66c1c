using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Cuts a camp's walls with their shadows out of its ground: all that the ground without them does not share.</summary>
internal static class WallCutter
{
    private const int Reach = 9; // pixels by which the cut grows and shrinks again
    private const int Margin = 24; // so that neighbouring chunks agree about that
    private const int Side = Location.Chunk + 2 * Margin;

    public static unsafe SKBitmap Cut(Location camp, Location yard, int x, int y)
    {
        using SKBitmap walls = new GroundPainter(camp, x - Margin, y - Margin, Side, Side).Paint();
        using SKBitmap ground = new GroundPainter(yard, x - Margin, y - Margin, Side, Side).Paint();
        uint* with = (uint*)walls.GetPixels(), without = (uint*)ground.GetPixels();

        var share = new float[Side * Side];
        for (int i = 0; i < share.Length; i++) share[i] = Math.Clamp((Difference(with[i], without[i]) - 3) / 14f, 0, 1);

        // Growing and shrinking closes what only happens to have the colour of the ground.
        foreach (int sign in new[] { 1, -1 })
        {
            share = Spread(share, sign, 1);
            share = Spread(share, sign, Side);
        }

        for (int i = 0; i < share.Length; i++) with[i] = Colour.Fade(with[i], (uint)(share[i] * 255 + .5f));
        return Picture.Draw(Location.Chunk, Location.Chunk, canvas =>
            canvas.DrawBitmap(walls, -Margin, -Margin, SKSamplingOptions.Default));
    }

    public static unsafe bool ShowsAnything(SKBitmap picture) =>
        new ReadOnlySpan<uint>((void*)picture.GetPixels(), picture.Width * picture.Height).ContainsAnyInRange(9u << 24, uint.MaxValue);

    private static int Difference(uint a, uint b)
    {
        int most = 0;
        for (int shift = 0; shift < 24; shift += 8)
            most = Math.Max(most, Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)));
        return most;
    }

    /// <summary>Gives each pixel the largest value near it along a row (step 1) or a column; with sign -1 the smallest.</summary>
    private static float[] Spread(float[] share, int sign, int step)
    {
        var result = new float[share.Length];
        for (int i = 0; i < share.Length; i++)
        {
            int at = step == 1 ? i % Side : i / Side;
            float most = share[i] * sign;
            for (int r = Math.Max(-Reach, -at); r <= Math.Min(Reach, Side - 1 - at); r++)
                most = MathF.Max(most, share[i + r * step] * sign);
            result[i] = most * sign;
        }
        return result;
    }
}

using System.Runtime.InteropServices;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// The roads, ruins, car wrecks, bones and cables on a map, seen from above. The colours are data: blue is the height of an object (255
/// means 100 pixels), green is a road, and red is the paint and the ruts of a road or the material of an object.
/// </summary>
internal sealed class GroundPlan
{
    private readonly SKBitmap picture;

    public GroundPlan(Location place, SKRect area)
    {
        // x and y are swapped, so that a column of the ground is a row here, which is faster to read.
        picture = new(new SKImageInfo((int)area.Height, (int)area.Width, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Black);
        canvas.SetMatrix(new SKMatrix(0, 1, -area.Top, 1, 0, -area.Left, 0, 0, 1));
        Roads.Draw(canvas, place);
        if (place.Biome == Biome.Church) Hall.Plan(canvas, place);
        Ruins.Draw(canvas, place, area);
        RoundWrecks();
    }

    public ReadOnlySpan<uint> Column(int x) =>
        MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan()).Slice(x * picture.Width, picture.Width);

    /// <summary>
    /// Returns the colour of the plan at a point near the given one. Two noise values determine the distance between them, so that the
    /// edges of roads look worn.
    /// </summary>
    public uint Crumbled(int x, int y, float slow, float fast)
    {
        int column = x + (int)MathF.Round(slow * 5 + fast * 3);
        int row = y + (int)MathF.Round(fast * 3 - slow * 4);
        return Column(Math.Clamp(column, 0, picture.Height - 1))[Math.Clamp(row, 0, picture.Width - 1)];
    }

    public static bool HasRoad(uint pixel) => (pixel & 0xFF00) != 0;
    public static bool HasBuilding(uint pixel) => HeightOf(pixel) != 0;

    private static uint HeightOf(uint pixel) => pixel & 0xFF;

    /// <summary>
    /// Spreads the edges of wrecks over three pixels. With sharp edges, the sun would create a visible step at each pixel of a slanted
    /// side.
    /// </summary>
    private void RoundWrecks()
    {
        Span<uint> plan = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        uint[] sharp = plan.ToArray();
        for (int i = picture.Width + 1; i < sharp.Length - picture.Width - 1; i++)
        {
            uint sum = 0, highest = 0;
            for (int row = i - picture.Width; row <= i + picture.Width; row += picture.Width)
                foreach (uint pixel in sharp.AsSpan(row - 1, 3))
                {
                    sum += HeightOf(pixel);
                    if (HeightOf(pixel) > HeightOf(highest)) highest = pixel;
                }

            if (sum == HeightOf(sharp[i]) * 9 || !Ruins.IsWreck(highest)) continue;
            uint material = HasBuilding(sharp[i]) ? sharp[i] : highest;
            plan[i] = material & 0xFFFFFF00 | Math.Max(1, sum / 9);
        }
    }
}

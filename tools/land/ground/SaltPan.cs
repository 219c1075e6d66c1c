using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>Paints the salt crust of a dried lake, which consists of plates with raised edges.</summary>
internal static class SaltPan
{
    private const float Plate = 92, Wide = 1560, Shore = 420;

    /// <summary>Adds the salt crust to a point of the ground. x and y are positions in the map image.</summary>
    public static void Cover(
        float x, float y, SKPoint middle, float rock, float mid, float big, float dune, ref float height, ref Rgb colour)
    {
        float dx = x - middle.X;
        float dy = (y - middle.Y) / Camera.SinP;
        float far = MathF.Sqrt(dx * dx + dy * dy) + (mid * .5f + big) * 130;
        float share = Sat((Wide + Shore - far) / Shore) * Sat(1.5f - rock * 4.5f);
        if (share <= 0) return;

        float edge = Edge(x + mid * 9, y / Camera.SinP + big * 14, out uint plate);
        float ridge = Sat(1 - edge / 5) * Sat(.75f - big * .8f + mid * .3f);
        float tone = (plate % 32 / 32f - .5f) * .10f;
        height = Lerp(height, dune * .6f, share) + (ridge * ridge * 4.5f + (plate / 32 % 16 / 16f - .5f) * 1.2f) * share;
        Rgb crust = Colour.Mix(Colour.Of(0xD8D3CB), Colour.Of(0xB9B4B2), Sat(.45f - mid * .45f - big * .5f)) * (1 + tone);
        colour = Colour.Mix(colour, Colour.Mix(crust, Colour.Of(0xEFEAE0), ridge * .8f), share * .92f);
    }

    /// <summary>Returns the approximate distance to the nearest edge between two plates.</summary>
    public static float Edge(float x, float y, out uint plate)
    {
        float u = x / Plate;
        float v = y / Plate;
        int column = (int)MathF.Floor(u);
        int row = (int)MathF.Floor(v);
        float nearest = 9, second = 9;
        plate = 0;
        for (int c = column - 1; c <= column + 1; c++)
            for (int r = row - 1; r <= row + 1; r++)
            {
                uint random = Rng.Hash((uint)(c * 7919 + r * 104729));
                float px = c + .15f + random % 256 / 256f * .7f - u;
                float py = r + .15f + random / 256 % 256 / 256f * .7f - v;
                float far = MathF.Sqrt(px * px + py * py);
                if (far < nearest)
                {
                    second = nearest;
                    nearest = far;
                    plate = random / 65536;
                }
                else if (far < second) second = far;
            }
        return (second - nearest) * Plate * .5f;
    }
}

using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// The large sand walls of the first three military bases. They consist of wire baskets filled with sand, in up to three layers. A basket
/// is either complete or missing, so the walls always have square edges.
/// </summary>
internal static class SandWall
{
    private const float Side = 42; // the width of a basket on the ground

    private static readonly Rgb Canvas = Colour.Of(0xA9A083), WornCanvas = Colour.Of(0x8A8268);
    private static readonly Rgb Wire = Colour.Of(0x40362E), Tarpaulin = Colour.Of(0x5E6650);

    public readonly record struct Basket(float Height, float Tone, bool IsCovered);

    /// <summary>
    /// Calculates the sand baskets that one column of the image shows. Returns the row of the first one in the grid of all baskets.
    /// </summary>
    public static int Row(Span<Basket> baskets, float x, float top, int length, uint seed, Func<float, float, float> share)
    {
        int column = (int)MathF.Floor(x / Side);
        int first = (int)MathF.Floor(top * Camera.DepthOfRow / Side);
        for (int i = 0; i < baskets.Length; i++)
        {
            int row = first + i;
            float middleX = (column + .5f) * Side;
            float middleY = (row + .5f) * Side * Camera.SinP;
            if (middleY > top + length + Side) break;

            uint random = Rng.Hash((uint)(column * 7349 + row * 911) ^ seed);
            float wall = share(middleX, middleY) + (random % 64 / 64f - .5f) * .05f;
            float height = wall switch { < .31f => 0, < .47f => 36, < .63f => 68, _ => 100 };
            if (height > 0) height += random / 64 % 8 * .6f;
            baskets[i] = new(height, Tone: .88f + random / 512 % 32 / 128f, IsCovered: random / 16384 % 11 == 0);
        }

        return first;
    }

    /// <summary>Adds blown sand and the baskets to a point of the ground.</summary>
    public static void Raise(
        ReadOnlySpan<Basket> baskets, int first, float x, float y, float share, float mid, Soil soil, ref float height, ref Rgb colour)
    {
        float foot = Step(.12f, .48f, share + mid * .05f);
        height += foot * foot * 13;
        colour = Colour.Mix(colour, soil.A * 1.06f, foot * .5f);

        int row = (int)MathF.Floor(y / Side);
        Basket basket = baskets[Math.Clamp(row - first, 0, baskets.Length - 1)];
        if (basket.Height == 0) return;

        // The position relative to the middle of the basket. Its edges are at a distance of 0.5.
        float u = x / Side - MathF.Floor(x / Side) - .5f;
        float v = y / Side - row - .5f;
        float far = MathF.Max(MathF.Abs(u), MathF.Abs(v));
        float corner = Sat((MathF.Abs(u) + MathF.Abs(v) - .82f) * 8);
        float edge = Sat((far - .465f) * 30);
        float inside = Sat((.385f - far + mid * .02f) * 26);
        float heap = (1 - 4 * u * u) * (1 - 4 * v * v);
        height += basket.Height - edge * 8 - corner * 5 - inside * 2.5f + heap * inside * (6 + mid * 4);

        Rgb cloth = Colour.Mix(Canvas, WornCanvas, Sat(.4f + mid * .6f)) * basket.Tone;
        Rgb sand = Colour.Mix(soil.A, soil.B, Sat(.45f + mid * .5f)) * (.98f + basket.Tone * .08f);
        Rgb top = basket.IsCovered ? Tarpaulin * basket.Tone : Colour.Mix(cloth, sand, inside);
        colour = Colour.Mix(top, Wire, edge * .8f);
    }
}

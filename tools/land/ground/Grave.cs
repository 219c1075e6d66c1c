using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>An open grave with a headboard and a pile of earth beside it. AlongX and AlongY are the direction of its long side.</summary>
internal sealed record Grave(float X, float Y, float AlongX, float AlongY, bool HasFlowers)
{
    private const float Long = 50, Wide = 22, Deep = 36, Reach = 90;

    private static readonly Rgb Earth = Colour.Of(0x8A7468), Floor = Colour.Of(0x574740), Board = Colour.Of(0xC4A682);
    private static readonly Rgb[] Flowers = [Colour.Of(0xE0524A), Colour.Of(0xF2EBDD), Colour.Of(0x5E8A4E), Colour.Of(0xF0B848)];

    /// <summary>Adds the grave to a column of the ground, which begins at the given row of the map.</summary>
    public void Dig(float x, float first, Span<float> heights, Span<Rgb> colours)
    {
        float dx = x - X;
        if (MathF.Abs(dx) > Reach) return;

        int last = Math.Min(heights.Length - 1, (int)(Y + Reach - first));
        for (int y = Math.Max(0, (int)(Y - Reach - first)); y <= last; y++)
        {
            float dy = (first + y - Y) / Camera.SinP;
            float along = dx * AlongX + dy * AlongY;
            float across = dx * AlongY - dy * AlongX;
            float clods = At(Soft, x * 3.1f, (first + y) * 3.1f);
            float pit = Sat((Long - MathF.Abs(along)) * .22f) * Sat((Wide - MathF.Abs(across)) * .22f);
            float u = along / Long;
            float v = (across - 45) / 19;
            float heap = Sat(1 - u * u) * Sat(1 - v * v);
            bool isBoard = MathF.Abs(along + Long + 9) < 3 && MathF.Abs(across) < 13;

            heights[y] += heap * (19 + clods * 7) - pit * Deep + (isBoard ? 27 : 0);
            Rgb cover = HasFlowers ? FlowerAt(x + clods * 9, first + y - clods * 9) : Earth;
            colours[y] = Colour.Mix(colours[y], cover * (1 + clods * .14f), Sat(heap * 4));
            colours[y] = isBoard ? Board : Colour.Mix(colours[y], Floor, pit);
        }
    }

    private static Rgb FlowerAt(float x, float y) => Flowers[Rng.Hash((uint)((int)(x / 6) * 131 + (int)(y / 5) * 7919)) % Flowers.Length];
}

using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// The large sand walls of the military bases: wire baskets with canvas inside, filled with sand and stacked in up to three steps.
/// Every basket stands or is missing as a whole, so the wall keeps its square outline wherever the cells lead it.
/// </summary>
internal static class SandWall
{
    public const float Side = 42; // of one basket, on the ground

    public struct Basket
    {
        public float H, Tone;
        public byte Mark; // a marked one is covered with a tarpaulin
    }

    private static readonly Rgb canvas = Colour.Of(0xA9A083), worn = Colour.Of(0x8A8268), wire = Colour.Of(0x40362E),
        tarp = Colour.Of(0x5E6650);

    /// <summary>Heights of the baskets that one picture column crosses. Returns the number of the first one.</summary>
    public static int Row(Span<Basket> row, float x, float top, int n, uint seed, Func<float, float, float> share)
    {
        int i = (int)MathF.Floor(x / Side), j0 = (int)MathF.Floor(top * 1.1547f / Side);
        for (int q = 0; q < row.Length; q++)
        {
            int j = j0 + q;
            float cx = (i + .5f) * Side, cy = (j + .5f) * Side * .866f;
            if (cy > top + n + Side) break;
            uint h = Rng.Hash((uint)(i * 7349 + j * 911) ^ seed);
            float t = share(cx, cy) + (h % 64 / 64f - .5f) * .05f;
            row[q] = new Basket
            {
                H = t < .31f ? 0 : (t < .47f ? 36 : t < .63f ? 68 : 100) + h / 64 % 8 * .6f,
                Tone = .88f + h / 512 % 32 / 128f,
                Mark = (byte)(h / 16384 % 11 == 0 ? 1 : 0),
            };
        }
        return j0;
    }

    /// <summary>Raises ground and colour at a point: blown sand at the foot, then the baskets.</summary>
    public static void Raise(
        ReadOnlySpan<Basket> row, int first, float x, float y, float share, float mid, Soil soil, ref float h, ref Rgb c)
    {
        float foot = Step(.12f, .48f, share + mid * .05f);
        h += foot * foot * 13;
        c = Colour.Mix(c, soil.A * 1.06f, foot * .5f);
        int j = (int)MathF.Floor(y / Side);
        var b = row[Math.Clamp(j - first, 0, row.Length - 1)];
        if (b.H == 0) return;
        float u = x / Side - MathF.Floor(x / Side) - .5f, v = y / Side - j - .5f, a = MathF.Abs(u), d = MathF.Abs(v), e = MathF.Max(a, d),
            corner = Sat((a + d - .82f) * 8);
        float edge = Sat((e - .465f) * 30), inside = Sat((.385f - e + mid * .02f) * 26), heap = (1 - 4 * u * u) * (1 - 4 * v * v);
        h += b.H - edge * 8 - corner * 5 - inside * 2.5f + heap * inside * (6 + mid * 4);
        var cloth = Colour.Mix(canvas, worn, Sat(.4f + mid * .6f)) * b.Tone;
        Rgb sand = Colour.Mix(soil.A, soil.B, Sat(.45f + mid * .5f)) * (.98f + b.Tone * .08f);
        Rgb k = b.Mark != 0 ? tarp * b.Tone : Colour.Mix(cloth, sand, inside);
        c = Colour.Mix(k, wire, edge * .8f);
    }
}

using System.Runtime.CompilerServices;

namespace Cinderlot.Land;

/// <summary>Tileable 512 x 512 noise tables, built once, sampled by every painter.</summary>
internal static class Noise
{
    public const int N = 512, M = N - 1;
    public static readonly float[] Soft = Build(11, 4, 6, 0.5f, false); // clouds, dunes, colour drift
    public static readonly float[] Calm = Build(11, 4, 4, 0.5f, false); // the same without fine grain, for tables drawn enlarged
    public static readonly float[] Ridge = Build(23, 6, 5, 0.55f, true); // rock, cracks
    public static readonly float[] Grain = BuildGrain(37); // per-pixel grain

    private static float[] Build(uint seed, int lattice, int octaves, float gain, bool ridged)
    {
        var table = new float[N * N];
        float strength = 1;
        for (int octave = 0, cells = lattice; octave < octaves && cells <= N / 2; octave++, cells *= 2, strength *= gain)
            AddOctave(table, new Rng(seed + (uint)octave * 101), cells, strength, ridged);
        Level(table);
        return table;
    }

    /// <summary>
    /// Adds gradient noise: at the corners of each cell a slope of random direction, and a smooth mixture of them between.
    /// </summary>
    private static void AddOctave(float[] table, Rng dice, int cells, float strength, bool ridged)
    {
        var slopes = new (float X, float Y)[cells * cells];
        for (int i = 0; i < slopes.Length; i++)
        {
            float angle = dice.F() * MathF.Tau;
            slopes[i] = (MathF.Cos(angle), MathF.Sin(angle));
        }

        float scale = (float)cells / N;
        for (int y = 0; y < N; y++)
        {
            int top = (int)(y * scale);
            int bottom = (top + 1) % cells;
            float v = y * scale - top;
            float down = Ease(v);
            for (int x = 0; x < N; x++)
            {
                int left = (int)(x * scale);
                int right = (left + 1) % cells;
                float u = x * scale - left;
                float across = Ease(u);
                float a = Slope(left, top, u, v);
                float b = Slope(right, top, u - 1, v);
                float c = Slope(left, bottom, u, v - 1);
                float d = Slope(right, bottom, u - 1, v - 1);
                float value = 1.5f * (a + (b - a) * across + (c - a + (a - b - c + d) * across) * down);
                table[y * N + x] += strength * (ridged ? 1 - 2.2f * MathF.Abs(value) : value);
            }
        }

        float Slope(int column, int row, float dx, float dy)
        {
            (float x, float y) = slopes[row * cells + column];
            return x * dx + y * dy;
        }

        static float Ease(float part) => part * part * part * (part * (part * 6 - 15) + 10);
    }

    /// <summary>Brings the mean to 0 and most values within -1..1.</summary>
    private static void Level(float[] table)
    {
        float mean = 0;
        foreach (float value in table) mean += value;
        mean /= table.Length;

        float deviation = 0;
        foreach (float value in table) deviation += (value - mean) * (value - mean);
        deviation = MathF.Sqrt(deviation / table.Length);

        for (int i = 0; i < table.Length; i++) table[i] = (table[i] - mean) / (deviation * 2.2f);
    }

    private static float[] BuildGrain(uint seed)
    {
        var r = new Rng(seed);
        var t = new float[N * N];
        for (int i = 0; i < t.Length; i++) t[i] = r.F() + r.F() - 1;
        return t;
    }

    /// <summary>Smooth sample; x and y in table pixels, any sign.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float At(float[] t, float x, float y)
    {
        int xi = (int)x;
        int yi = (int)y;
        if (x < xi) xi--;
        if (y < yi) yi--;
        float u = x - xi;
        float v = y - yi;
        int a = (xi & M) * N;
        int b = ((xi + 1) & M) * N;
        int c = yi & M;
        int d = (yi + 1) & M;
        (u, v) = (v, u);
        float p = t[a + c];
        float q = t[a + d];
        float r = t[b + c];
        float s = t[b + d];
        p += (q - p) * u;
        r += (s - r) * u;
        return p + (r - p) * v;
    }

    /// <summary>All values of one table column, for painters that walk down a column: read them with On.</summary>
    public static void Line(float[] table, float x, Span<float> line)
    {
        int column = (int)MathF.Floor(x);
        float part = x - column;
        ReadOnlySpan<float> left = table.AsSpan((column & M) * N, N);
        ReadOnlySpan<float> right = table.AsSpan((column + 1 & M) * N, N);
        for (int i = 0; i < N; i++) line[i] = Lerp(left[i], right[i], part);
        line[N] = line[0];
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float On(ReadOnlySpan<float> line, float y)
    {
        int row = (int)y;
        return Lerp(line[row & M], line[(row & M) + 1], y - row);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Near(float[] t, int x, int y) => t[(x & M) * N + (y & M)];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Step(float a, float b, float x)
    {
        float t = (x - a) / (b - a);
        t = t < 0 ? 0 : t > 1 ? 1 : t;
        return t * t * (3 - 2 * t);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Lerp(float a, float b, float t) => a + (b - a) * t;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sat(float x) => x < 0 ? 0 : x > 1 ? 1 : x;
}

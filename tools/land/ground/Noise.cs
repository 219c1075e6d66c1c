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
        var t = new float[N * N];
        float amp = 1, sum = 0;
        int cells = lattice;
        for (int o = 0; o < octaves && cells <= N / 2; o++, cells *= 2)
        {
            var g = new (float x, float y)[cells * cells];
            var r = new Rng(seed + (uint)o * 101);
            for (int i = 0; i < g.Length; i++)
            {
                float a = r.F() * MathF.Tau;
                g[i] = (MathF.Cos(a), MathF.Sin(a));
            }
            float k = (float)cells / N;
            for (int y = 0; y < N; y++)
            {
                float fy = y * k;
                int y0 = (int)fy;
                float v = fy - y0;
                int y1 = (y0 + 1) % cells;
                float sv = v * v * v * (v * (v * 6 - 15) + 10);
                for (int x = 0; x < N; x++)
                {
                    float fx = x * k;
                    int x0 = (int)fx;
                    float u = fx - x0;
                    int x1 = (x0 + 1) % cells;
                    float su = u * u * u * (u * (u * 6 - 15) + 10);
                    var a = g[y0 * cells + x0];
                    var b = g[y0 * cells + x1];
                    var c = g[y1 * cells + x0];
                    var d = g[y1 * cells + x1];
                    float n0 = a.x * u + a.y * v, n1 = b.x * (u - 1) + b.y * v, n2 = c.x * u + c.y * (v - 1),
                        n3 = d.x * (u - 1) + d.y * (v - 1);
                    float n = 1.5f * (n0 + (n1 - n0) * su + (n2 - n0 + (n0 - n1 - n2 + n3) * su) * sv);
                    t[y * N + x] += amp * (ridged ? 1 - 2.2f * MathF.Abs(n) : n);
                }
            }
            sum += amp;
            amp *= gain;
        }
        float mean = 0;
        foreach (var f in t) mean += f;
        mean /= t.Length;
        float dev = 0;
        foreach (var f in t) dev += (f - mean) * (f - mean);
        dev = MathF.Sqrt(dev / t.Length);
        for (int i = 0; i < t.Length; i++)
            t[i] = (t[i] - mean) / (dev * 2.2f); // mean 0, mostly within -1..1
        return t;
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
        int xi = (int)x, yi = (int)y;
        if (x < xi) xi--;
        if (y < yi) yi--;
        float u = x - xi, v = y - yi;
        int a = (xi & M) * N, b = ((xi + 1) & M) * N, c = yi & M, d = (yi + 1) & M;
        (u, v) = (v, u);
        float p = t[a + c], q = t[a + d], r = t[b + c], s = t[b + d];
        p += (q - p) * u;
        r += (s - r) * u;
        return p + (r - p) * v;
    }

    /// <summary>All values of one table column, for painters that walk down a column: read them with On.</summary>
    public static void Line(float[] table, float x, Span<float> line)
    {
        int column = (int)MathF.Floor(x);
        float part = x - column;
        ReadOnlySpan<float> left = table.AsSpan((column & M) * N, N), right = table.AsSpan((column + 1 & M) * N, N);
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

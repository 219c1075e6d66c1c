using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Plans of broken buildings, wrecks and bones. Their blue is the height in hundredths, their red the material.</summary>
internal static class Ruins
{
    private const byte Concrete = 0, Floor = 64, Rust = 128, Dark = 192, Bone = 255;

    public static void Draw(SKCanvas c, Location l, SKRect area)
    {
        using var p = new SKPaint { IsAntialias = false, BlendMode = SKBlendMode.Src };
        for (int col = 0; col < l.Cols; col++)
            for (int row = 0; row < l.Rows; row++)
            {
                var (x, y) = l.Centre(col, row);
                if (!SKRect.Inflate(area, 130, 130).Contains(x, y)) continue;

                var g = new Rng(col, row, l.Seed + 5);
                if (l.Walls[col, row] == Wall.Ruin)
                {
                    c.Save();
                    c.Translate(x, y);
                    c.Scale(1, .866f);
                    House(c, p, ref g);
                    c.Restore();
                }
                else if (l.Cells[col, row] != 0 && !Roads.Passes(l, col, row) && (col, row) != l.Recall
                    && g.Chance(l.Biome == Biome.Forest ? .03f : .05f))
                {
                    float a = g.F(0, 360);
                    c.Save();
                    c.Translate(x + g.F(-34, 34), y + g.F(-30, 30));
                    c.Scale(1, .866f);
                    c.RotateDegrees(a);
                    if (g.Chance(.7f)) Car(c, p, ref g);
                    else Ribs(c, p);
                    c.Restore();
                }
            }
    }

    private static void Box(SKCanvas c, SKPaint p, float x, float y, float w, float h, float z, byte mat, float r = 0)
    {
        p.IsStroke = false;
        p.Color = new SKColor(mat, 0, (byte)Math.Clamp(z * 2.55f, 1, 255));
        if (r > 0) c.DrawRoundRect(x, y, w, h, r, r, p);
        else c.DrawRect(x, y, w, h, p);
    }

    private static void House(SKCanvas c, SKPaint p, ref Rng g)
    {
        c.RotateDegrees(g.F(-9, 9));
        float a = g.F(58, 66), b = g.F(60, 72), t = 9;
        Box(c, p, -a, -b, 2 * a, 2 * b, 3, Floor);
        for (int i = 0; i < 5; i++)
            Box(c, p, g.F(-a, a - 24), g.F(-b, b - 24), g.F(10, 26), g.F(8, 22), g.F(5, 13), g.Chance(.3f) ? Rust : Concrete);
        void Side(float xa, float ya, float xb, float yb, float ha, float hb, float door, ref Rng q)
        {
            int n = 9;
            float dx = (xb - xa) / n, dy = (yb - ya) / n; // the wall steps down where it broke
            for (int i = 0; i < n; i++)
            {
                float u = (i + .5f) / n, z = (ha + (hb - ha) * u) * q.F(.86f, 1.08f);
                if (MathF.Abs(u - door) < .1f) continue;
                if (q.Chance(.12f)) z *= .35f;
                float x = xa + dx * i, y = ya + dy * i;
                Box(c, p, Math.Min(x, x + dx) - t / 2, Math.Min(y, y + dy) - t / 2, Math.Abs(dx) + t, Math.Abs(dy) + t, z, Concrete);
            }
        }
        float big = g.F(58, 78);
        Side(-a, -b, a, -b, big, big * .7f, -1, ref g);
        Side(-a, -b, -a, b, big, big * .35f, .7f, ref g);
        float mx = g.F(-a * .2f, a * .3f);
        Side(mx, -b, mx, b * .3f, big * .6f, big * .25f, .5f, ref g);
        Side(a, -b, a, b, big * .65f, big * .15f, .35f, ref g);
        Side(-a, b, a * .5f, b, big * .32f, big * .12f, .6f, ref g);
    }

    private static void Car(SKCanvas c, SKPaint p, ref Rng g)
    {
        float k = g.F(.85f, 1.05f);
        c.Scale(k, k);
        byte m = g.Chance(.6f) ? Rust : Floor;
        Box(c, p, -30, -14, 60, 28, 11, m, 7);
        Box(c, p, -16, -12, 32, 24, 19, Dark, 5);
        Box(c, p, -10, -10.5f, 21, 21, 21, m, 3);
        if (g.Chance(.5f)) Box(c, p, 16, -9, 10, 18, 8, Dark);
    }

    private static void Ribs(SKCanvas c, SKPaint p)
    {
        Box(c, p, -44, -2, 84, 4, 8, Bone, 2);
        for (int i = 0; i < 7; i++)
        {
            float x = -30 + i * 9, r = 22 - MathF.Abs(i - 3) * 2.6f;
            Box(c, p, x, -r, 3, r * 2, 13 - MathF.Abs(i - 3), Bone, 1);
        }
        Box(c, p, 36, -8, 20, 16, 13, Bone, 6);
        Box(c, p, 46, -5, 5, 4, 8, Dark);
        Box(c, p, 46, 1, 5, 4, 8, Dark);
    }
}

using System.Runtime.CompilerServices;
using SkiaSharp;
using static Cinderlot.Land.Noise;

namespace Cinderlot.Land;

/// <summary>
/// What stands on the Zapchurch's ground: the walls of the great hall, straight where the cells run zigzag, with lit windows,
/// insulators and cables; single wall cells bear one insulator. Inside and around the hall the ground is paved.
/// </summary>
internal static class Hall
{
    private sealed record Site(List<HallBlock> Pieces, SKRect Court, List<(SKPoint From, SKPoint To)> Cables);

    private static readonly ConditionalWeakTable<Location, Site> sites = new();

    private const float Pitch = HallBlock.Pitch;

    private static Site At(Location l) => sites.GetValue(l, Build);

    private static Site Build(Location l)
    {
        var seen = new HashSet<(int, int)>();
        var blocks = new List<List<(int c, int r)>>();
        for (int c = 0; c < l.Cols; c++)
            for (int r = 0; r < l.Rows; r++)
            {
                if (l.Cells[c, r] != 0 || l.Walls[c, r] != Wall.None || !seen.Add((c, r))) continue;
                var block = new List<(int c, int r)> { (c, r) };
                for (int i = 0; i < block.Count; i++)
                    block.AddRange(Location.Around(block[i].c, block[i].r)
                        .Where(n => l.Has(n.c, n.r) && l.Cells[n.c, n.r] == 0 && seen.Add(n)));
                blocks.Add(block);
            }
        var court = SKRect.Empty;
        foreach (var (x, y) in blocks.Where(b => b.Count > 3).SelectMany(b => b).Select(b => l.Centre(b.c, b.r)))
            court = court.IsEmpty ? new(x, y, x + 1, y + 1) : SKRect.Union(court, new(x, y, x + 1, y + 1));
        var pieces = blocks.AsParallel().AsOrdered().Select(b => HallBlock.Build(l, b)).ToList();

        // Each cable runs from an insulator to the first errand within the hall, or to its middle.
        var middle = new SKPoint(court.MidX, court.MidY);
        SKPoint fuse = l.Places.Select(q => l.Centre(q.c, q.r)).Select(q => new SKPoint(q.x, q.y))
            .Where(court.Contains).FirstOrDefault(middle);
        var cables = pieces.SelectMany(p => p.Balls).Where(court.Contains).Select(ball => (ball, fuse)).ToList();
        return new(pieces, court, cables);
    }

    public static void Draw(SKCanvas c, Location l, float x0, float y0)
    {
        c.GetDeviceClipBounds(out var seen);
        seen.Inflate(80, 80);
        SKRectI Place(HallBlock p) => SKRectI.Create(
            (int)(p.X - x0 - p.Picture.X), (int)(p.Y - y0 - p.Picture.Y), p.Picture.Body.Width, p.Picture.Body.Height);
        var all = At(l).Pieces.Where(p => seen.IntersectsWith(Place(p))).OrderBy(p => p.Y).ToList();
        using var glow = new SKPaint { BlendMode = SKBlendMode.Screen };
        void Light(SKPoint p, float rad, SKColor k)
        {
            SKColor[] fading = [k, k.WithAlpha((byte)(k.Alpha * .35f)), k.WithAlpha(0)];
            glow.Shader = SKShader.CreateRadialGradient(new(p.X - x0, p.Y - y0), rad, fading, [0, .4f, 1], SKShaderTileMode.Clamp);
            c.DrawCircle(p.X - x0, p.Y - y0, rad, glow);
            glow.Shader.Dispose();
        }
        foreach (var p in all) p.Picture.DrawShadow(c, p.X - x0 - p.Picture.X, p.Y - y0 - p.Picture.Y);
        foreach (var w in all.SelectMany(p => p.Windows)) Light(w, 78, new(255, 150, 62, 120));
        foreach (var p in all)
        {
            p.Picture.DrawBody(c, p.X - x0 - p.Picture.X, p.Y - y0 - p.Picture.Y);
            p.Picture.DrawGlow(c, p.X - x0 - p.Picture.X, p.Y - y0 - p.Picture.Y);
        }
        foreach (var b in all.SelectMany(p => p.Balls)) Light(b, 60, new(120, 126, 255, 150));
    }

    /// <summary>Cables on the ground, from every insulator of the hall to its fuse: strokes in the plan picture.</summary>
    public static void Plan(SKCanvas c, Location l)
    {
        using var p = new SKPaint
        {
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            BlendMode = SKBlendMode.Src,
        };
        int n = 0;
        foreach (var (from, to) in At(l).Cables)
        {
            var g = new Rng((uint)(n++ * 31 + 7));
            float dx = to.X - from.X, dy = to.Y - from.Y, d = MathF.Sqrt(dx * dx + dy * dy);
            if (d < 90) continue;
            float u = dx / d, v = dy / d;
            using var b = new SKPathBuilder();
            b.MoveTo(from);
            b.CubicTo(
                new(from.X + dx * .3f - v * g.F(-230, 230), from.Y + dy * .3f + u * g.F(-230, 230)),
                new(from.X + dx * .7f - v * g.F(-160, 160), from.Y + dy * .7f + u * g.F(-160, 160)),
                new(to.X - u * 62, to.Y - v * 54)
            );
            using var q = b.Detach();
            foreach (var (w, h) in new[] { (13f, 3), (11, 6), (8, 9), (4, 11) })
            {
                p.StrokeWidth = w;
                p.Color = new SKColor(192, 0, (byte)(h * 2.55f));
                c.DrawPath(q, p);
            }
        }
    }

    public static SKRect Court(Location l) => At(l).Court;

    /// <summary>Large slabs, half under sand; x and y in units of the ground.</summary>
    public static void Pave(SKRect court, float x, float row, float mid, float big, ref float h, ref Rgb c)
    {
        float beside = MathF.Max(court.Left - x, x - court.Right) - 40, before = MathF.Max(court.Top - row, row - court.Bottom) - 60;
        float beyond = MathF.Max(beside, before / Pitch);
        if (beyond > 190) return;

        // pairs of slabs that lie across and along in turn
        const float side = 118;
        float u = x / side, v = row / Pitch / side, i = MathF.Floor(u), j = MathF.Floor(v), fu = u - i, fv = v - j;
        bool across = ((int)i + (int)j & 1) == 0;
        if (across) fv *= 2;
        else fu *= 2;
        int second = (int)(across ? fv : fu);
        fu -= across ? 0 : second;
        fv -= across ? second : 0;
        uint hash = Rng.Hash((uint)((int)i * 733 + (int)j * 9176 + second * 57));
        float bare = Sat(1.05f - Sat(beyond / 190) * 1.3f - Sat(big * .9f + mid * .7f - .05f) * 1.2f),
            edge = MathF.Min(MathF.Min(fu, 1 - fu) * (across ? side : side / 2), MathF.Min(fv, 1 - fv) * (across ? side / 2 : side)) + mid,
            joint = Sat(1 - edge / 4);
        h += ((hash % 16 / 16f - .5f) * 2 - joint * 2) * bare;
        c = Colour.Mix(c, Colour.Of(0x8A8180) * (1 + (hash / 16 % 16 / 16f - .5f) * .22f - joint * .3f), bare * .85f);
    }
}

using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Roads join the start, the exit and the errands. Green up to half is a dirt track, above it asphalt; red is paint.</summary>
internal static class Roads
{
    private sealed record Net(SKPath Track, SKPath Asphalt, HashSet<(int, int)> Cells, List<SKPoint> Ends);

    private static readonly System.Runtime.CompilerServices.ConditionalWeakTable<Location, Net> cache = new();

    private static Net Build(Location l)
    {
        using var track = new SKPathBuilder();
        using var hard = new SKPathBuilder();
        var road = new HashSet<(int, int)>();
        var stops = new List<SKPoint>();
        List<(int c, int r)> home = [l.Start];
        foreach (var bend in l.Bends.Append(l.Recall)) home.AddRange(RoadFinder.Find(l, home[^1], bend, road).Skip(1));
        foreach (var w in home) road.Add(w);
        bool main = true;
        foreach (var way0 in l.Places.Select(e => RoadFinder.Find(l, l.Start, e, road)).OrderBy(w => w.Count(home.Contains)).ToList())
        {
            var way = way0;
            if (way.Count < 2) continue;
            int from = 0;
            if (!main)
                while (from + 1 < way.Count && road.Contains(way[from + 1]))
                    from++;
            foreach (var w in way) road.Add(w);
            if (main) // one line from the exit through the start
            {
                home.Reverse();
                way = [.. home, .. way.Skip(1)];
                main = false;
            }
            var p = way.Skip(from).Select(w => l.Centre(w.c, w.r)).Select(q => new SKPoint(q.x, q.y)).ToArray();
            if (p.Length < 2) continue;
            for (int k = 0; k < 2; k++) // take the corners of the cells out of the line
            {
                var q = (SKPoint[])p.Clone();
                for (int i = 1; i < p.Length - 1; i++)
                    p[i] = new SKPoint((q[i - 1].X + q[i].X * 2 + q[i + 1].X) / 4, (q[i - 1].Y + q[i].Y * 2 + q[i + 1].Y) / 4);
            }
            Curve(track, p, p.Length);
            if (p.Length > 3)
            {
                Curve(hard, p, p.Length - 1);
                stops.Add(p[^2]);
                if (stops.Count == 1) stops.Add(p[0]);
            }
        }
        return new Net(track.Detach(), hard.Detach(), road, stops);
    }

    public static bool Passes(Location l, int c, int r) => cache.GetValue(l, Build).Cells.Contains((c, r));

    private static void Curve(SKPathBuilder b, SKPoint[] p, int n)
    {
        b.MoveTo(p[0]);
        for (int i = 1; i < n - 1; i++) b.QuadTo(p[i], new SKPoint((p[i].X + p[i + 1].X) / 2, (p[i].Y + p[i + 1].Y) / 2));
        b.LineTo(p[n - 1]);
    }

    public static void Draw(SKCanvas c, Location l)
    {
        var n = cache.GetValue(l, Build);
        using var a = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            BlendMode = SKBlendMode.Lighten,
        };
        void Line(SKPath p, float w, byte r, byte g)
        {
            a.StrokeWidth = w;
            a.Color = new SKColor(r, g, 0);
            c.DrawPath(p, a);
        }
        Line(n.Track, 62, 0, 40);
        Line(n.Track, 50, 0, 90);
        Line(n.Track, 38, 0, 120);
        if (l.Biome is Biome.Forest or Biome.Church) return;
        Line(n.Asphalt, 56, 0, 160);
        Line(n.Asphalt, 50, 0, 255);
        a.StrokeCap = SKStrokeCap.Butt;
        using var dash = SKPathEffect.CreateDash([28, 30], 0);
        a.PathEffect = dash;
        Line(n.Asphalt, 4.5f, 255, 255);
        a.PathEffect = null;
        a.IsStroke = false;
        a.BlendMode = SKBlendMode.SrcOver; // sand has taken the last stretch
        foreach (var e in n.Ends)
        {
            SKColor[] sand = [new(0, 100, 0), new(0, 100, 0, 200), new(0, 100, 0, 0)];
            using var g = SKShader.CreateRadialGradient(e, 110, sand, [0, .35f, 1], SKShaderTileMode.Clamp);
            a.Shader = g;
            c.Save();
            using var wide = new SKPaint
            {
                IsStroke = true,
                StrokeWidth = 58,
                StrokeCap = SKStrokeCap.Round,
            };
            using var area = wide.GetFillPath(n.Asphalt);
            if (area != null) c.ClipPath(area);
            c.DrawCircle(e, 110, a);
            c.Restore();
        }
    }
}

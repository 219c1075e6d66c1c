using System.Runtime.CompilerServices;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Roads join the start, the exit and the errands, and lie where the cars drive. Green up to half is a dirt track, above it asphalt; red
/// is paint. Where a road ends, alpha tells how much of it the sand has left bare.
/// </summary>
internal static class Roads
{
    private const float SandReach = 180;

    private static readonly ConditionalWeakTable<Location, Net> Nets = new();

    private sealed record Net(List<Road> Roads, HashSet<(int, int)> Cells);

    /// <param name="Ends">Where it goes under the sand.</param>
    private sealed record Road(SKPath Line, List<SKPoint> Ends);

    public static bool Passes(Location place, int column, int row) => NetOf(place).Cells.Contains((column, row));

    public static void Draw(SKCanvas canvas, Location place)
    {
        List<Road> roads = NetOf(place).Roads;
        using SKPath lines = Join(roads);
        using var pen = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            BlendMode = SKBlendMode.Lighten,
        };
        Stroke(62, green: 40);
        Stroke(50, green: 90);
        Stroke(38, green: 120);
        if (place.Biome is not (Biome.Forest or Biome.Church))
        {
            Stroke(56, green: 160);
            Stroke(50, green: 255);
            using var dashes = SKPathEffect.CreateDash([28, 30], 0);
            pen.StrokeCap = SKStrokeCap.Butt;
            pen.PathEffect = dashes;
            Stroke(4.5f, green: 255, red: 255);
        }

        foreach (Road road in roads) BlowSandOverEnds(canvas, road, roads);

        void Stroke(float width, byte green, byte red = 0)
        {
            pen.StrokeWidth = width;
            pen.Color = new SKColor(red, green, 0);
            canvas.DrawPath(lines, pen);
        }
    }

    private static Net NetOf(Location place) => Nets.GetValue(place, Build);

    private static Net Build(Location place)
    {
        HashSet<(int, int)> cells = [];
        List<Road> roads = [];

        List<(int c, int r)> home = [place.Start];
        foreach (var bend in place.Bends.Append(place.Recall)) home.AddRange(Drive(place, home[^1], bend).Skip(1));
        cells.UnionWith(home);

        List<(int c, int r)>[] ways =
        [
            .. place.Places.Select(errand => Drive(place, place.Start, errand))
                .Where(way => way.Count > 1).OrderBy(way => way.Count(home.Contains)),
        ];
        foreach (var way in ways)
        {
            // The first makes one line with the way home. The others branch off a cell before they leave what is road already.
            IEnumerable<(int c, int r)> newCells = way == ways[0]
                ? [.. Enumerable.Reverse(home), .. way.Skip(1)]
                : [.. way.Skip(way.Skip(2).TakeWhile(cell => cells.Contains(cell)).Count())];
            cells.UnionWith(way);

            SKPoint[] line = [.. newCells.Select(cell => place.Centre(cell.c, cell.r)).Select(middle => new SKPoint(middle.x, middle.y))];
            if (line.Length <= 3) continue; // the errand lies beside a road

            // A road breaks off a cell before its errand.
            line = RoundCorners(RoundCorners(line))[..^1];
            List<SKPoint> ends = roads.Count == 0 ? [line[0]] : [];
            // Where another way goes on, the road does too.
            if (!ways.Any(other => other != way && other.Contains(way[^2]))) ends.Add(line[^1]);
            roads.Add(new(Curve(line), ends));
        }

        return new Net(roads, cells);
    }

    /// <summary>The way that the game shows to a player who goes there.</summary>
    private static List<(int c, int r)> Drive(Location place, (int c, int r) from, (int c, int r) to) =>
        PathFinding.TryFindPath(place.Cells, new(from.c, from.r), new(to.c, to.r), out List<Int2>? way)
            ? [from, .. way.Select(cell => (cell.x, cell.y))]
            : [];

    /// <summary>Takes the corners of the cells out of a line.</summary>
    private static SKPoint[] RoundCorners(SKPoint[] line)
    {
        var rounded = (SKPoint[])line.Clone();
        for (int i = 1; i < line.Length - 1; i++)
        {
            SKPoint before = line[i - 1];
            SKPoint here = line[i];
            SKPoint after = line[i + 1];
            rounded[i] = new((before.X + here.X * 2 + after.X) / 4, (before.Y + here.Y * 2 + after.Y) / 4);
        }

        return rounded;
    }

    private static SKPath Curve(SKPoint[] line)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(line[0]);
        for (int i = 1; i < line.Length - 1; i++)
            path.QuadTo(line[i], new SKPoint((line[i].X + line[i + 1].X) / 2, (line[i].Y + line[i + 1].Y) / 2));
        path.LineTo(line[^1]);
        return path.Detach();
    }

    private static SKPath Join(IEnumerable<Road> roads)
    {
        using var lines = new SKPathBuilder();
        foreach (Road road in roads) lines.AddPath(road.Line);
        return lines.Detach();
    }

    /// <summary>Leaves the roads alone that branch off or pass close by.</summary>
    private static void BlowSandOverEnds(SKCanvas canvas, Road road, List<Road> roads)
    {
        canvas.Save();
        using SKPath others = Join(roads.Where(other => other != road));
        using var wide = new SKPaint { IsStroke = true, StrokeWidth = 62, StrokeCap = SKStrokeCap.Round };
        using SKPath? kept = wide.GetFillPath(others);
        if (kept is not null) canvas.ClipPath(kept, SKClipOperation.Difference, antialias: true);

        // Nothing is left of the round cap of a line.
        SKColor[] fading = [SKColors.Black, SKColors.Black, SKColors.Transparent];
        foreach (SKPoint end in road.Ends)
        {
            using var sand = SKShader.CreateRadialGradient(end, SandReach, fading, [0, .18f, 1], SKShaderTileMode.Clamp);
            using var brush = new SKPaint { Shader = sand, BlendMode = SKBlendMode.DstOut };
            canvas.DrawCircle(end, SandReach, brush);
        }
        canvas.Restore();
    }
}

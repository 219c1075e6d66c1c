using System.Runtime.CompilerServices;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Roads join the start, the exit and the errands, and lie where the cars drive. Green up to half is a dirt track, above it asphalt; red
/// is paint.
/// </summary>
internal static class Roads
{
    private const float SandReach = 110;

    private static readonly ConditionalWeakTable<Location, Net> Nets = new();

    /// <param name="Ends">Where the asphalt begins and breaks off.</param>
    private sealed record Net(SKPath Track, SKPath Asphalt, HashSet<(int, int)> Cells, List<SKPoint> Ends);

    public static bool Passes(Location place, int column, int row) => NetOf(place).Cells.Contains((column, row));

    public static void Draw(SKCanvas canvas, Location place)
    {
        Net net = NetOf(place);
        using var pen = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            BlendMode = SKBlendMode.Lighten,
        };
        Stroke(net.Track, 62, green: 40);
        Stroke(net.Track, 50, green: 90);
        Stroke(net.Track, 38, green: 120);
        if (place.Biome is Biome.Forest or Biome.Church) return;

        Stroke(net.Asphalt, 56, green: 160);
        Stroke(net.Asphalt, 50, green: 255);
        using var dashes = SKPathEffect.CreateDash([28, 30], 0);
        pen.StrokeCap = SKStrokeCap.Butt;
        pen.PathEffect = dashes;
        Stroke(net.Asphalt, 4.5f, green: 255, red: 255);
        BlowSandOverEnds(canvas, net);

        void Stroke(SKPath road, float width, byte green, byte red = 0)
        {
            pen.StrokeWidth = width;
            pen.Color = new SKColor(red, green, 0);
            canvas.DrawPath(road, pen);
        }
    }

    private static Net NetOf(Location place) => Nets.GetValue(place, Build);

    private static Net Build(Location place)
    {
        using SKPathBuilder track = new(), asphalt = new();
        HashSet<(int, int)> cells = [];
        List<SKPoint> ends = [];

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
            if (line.Length < 2) continue;

            line = RoundCorners(RoundCorners(line));
            AddCurve(track, line);
            if (line.Length <= 3) continue;

            AddCurve(asphalt, line[..^1]);
            ends.Add(line[^2]);
            if (ends.Count == 1) ends.Add(line[0]);
        }

        return new Net(track.Detach(), asphalt.Detach(), cells, ends);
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

    private static void AddCurve(SKPathBuilder path, SKPoint[] line)
    {
        path.MoveTo(line[0]);
        for (int i = 1; i < line.Length - 1; i++)
            path.QuadTo(line[i], new SKPoint((line[i].X + line[i + 1].X) / 2, (line[i].Y + line[i + 1].Y) / 2));
        path.LineTo(line[^1]);
    }

    private static void BlowSandOverEnds(SKCanvas canvas, Net net)
    {
        using var wide = new SKPaint { IsStroke = true, StrokeWidth = 58, StrokeCap = SKStrokeCap.Round };
        using SKPath? asphalt = wide.GetFillPath(net.Asphalt);
        SKColor[] fading = [new(0, 100, 0), new(0, 100, 0, 200), new(0, 100, 0, 0)];
        foreach (SKPoint end in net.Ends)
        {
            using var sand = SKShader.CreateRadialGradient(end, SandReach, fading, [0, .35f, 1], SKShaderTileMode.Clamp);
            using var brush = new SKPaint { IsAntialias = true, Shader = sand };
            canvas.Save();
            if (asphalt is not null) canvas.ClipPath(asphalt);
            canvas.DrawCircle(end, SandReach, brush);
            canvas.Restore();
        }
    }
}

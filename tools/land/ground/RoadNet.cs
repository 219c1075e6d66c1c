using System.Runtime.CompilerServices;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Where a land's roads lie: they join the start, the exit and the errands, along the ways that the cars drive.</summary>
/// <param name="Roads">None lies on another for longer than a cell.</param>
/// <param name="Cells">All over which a way leads, with a road or under the sand.</param>
internal sealed record RoadNet(List<RoadNet.Road> Roads, HashSet<(int, int)> Cells)
{
    private static readonly ConditionalWeakTable<Location, RoadNet> Known = new();

    /// <param name="Line">Its middle.</param>
    /// <param name="Ends">Where it goes under the sand.</param>
    internal sealed record Road(SKPath Line, List<SKPoint> Ends);

    public static RoadNet Of(Location place) => Known.GetValue(place, Build);

    public SKPath Lines(Road? except = null)
    {
        using var lines = new SKPathBuilder();
        foreach (Road road in Roads)
            if (road != except) lines.AddPath(road.Line);
        return lines.Detach();
    }

    private static RoadNet Build(Location place)
    {
        HashSet<(int, int)> cells = [];
        List<Road> roads = [];

        List<(int c, int r)> home = [place.Start];
        foreach (var bend in place.Bends.Append(place.Recall)) home.AddRange(Drive(place, home[^1], bend).Skip(1));
        cells.UnionWith(home);

        List<List<(int c, int r)>> ways =
        [
            .. place.Places.Select(errand => Drive(place, place.Start, errand))
                .Where(way => way.Count > 1).OrderBy(way => way.Count(home.Contains)),
        ];
        ways = [.. ways.Where(way => !ways.Exists(other => other.Count > way.Count && PassesBeside(other, way[^1])))];
        foreach (var way in ways)
        {
            // The first makes one line with the way home. The others branch off a cell before they leave what is road already.
            List<(int c, int r)> newCells = way == ways[0]
                ? LeadHome(place, home, way)
                : [.. way.Skip(way.Skip(2).TakeWhile(cell => cells.Contains(cell)).Count())];
            cells.UnionWith(way.Concat(newCells));

            SKPoint[] line = [.. newCells.Select(cell => place.Centre(cell.c, cell.r)).Select(middle => new SKPoint(middle.x, middle.y))];
            if (line.Length <= 3) continue; // the errand lies beside a road

            if (place.IsSwept) line = [Beyond(line[1], line[0]), .. line, Beyond(line[^2], line[^1])];
            line = RoundCorners(RoundCorners(line));
            List<SKPoint> ends = roads.Count == 0 ? [line[0]] : [];
            // Where another way goes on, the road joins it a cell before its errand.
            if (ways.Any(other => other != way && other.Contains(way[^2]))) line = line[..^1];
            else ends.Add(line[^1]);
            roads.Add(new(Curve(line), ends));
        }

        return new RoadNet(roads, cells);
    }

    /// <summary>The way that the game shows to a player who goes there.</summary>
    private static List<(int c, int r)> Drive(Location place, (int c, int r) from, (int c, int r) to) =>
        PathFinding.TryFindPath(place.Cells, new(from.c, from.r), new(to.c, to.r), out List<Int2>? way)
            ? [from, .. way.Select(cell => (cell.x, cell.y))]
            : [];

    /// <summary>An errand beside the road to another has no road of its own, which would run along that one.</summary>
    private static bool PassesBeside(List<(int c, int r)> way, (int c, int r) errand) =>
        !way.Contains(errand) && Location.Around(errand.c, errand.r).Any(way.Contains);

    /// <summary>From beyond the exit over the start to an errand, or straight there where the exit lies on the way.</summary>
    private static List<(int c, int r)> LeadHome(Location place, List<(int c, int r)> home, List<(int c, int r)> way)
    {
        int exit = way.IndexOf(place.Recall);
        List<(int c, int r)> line = exit < 0 ? [.. Enumerable.Reverse(home), .. way.Skip(1)] : way[exit..];
        if (FindCellBeyond(place, line) is { } beyond) line.Insert(0, beyond);
        return line;
    }

    /// <summary>The exit is no end of the road: it goes on in the same direction where it can.</summary>
    private static (int c, int r)? FindCellBeyond(Location place, List<(int c, int r)> line)
    {
        if (line.Count < 2) return null;

        int side = Location.Around(line[1].c, line[1].r).ToList().IndexOf(line[0]);
        var beyond = Location.Around(line[0].c, line[0].r).ElementAt(side);
        return place.Open(beyond.c, beyond.r) ? beyond : null;
    }

    /// <summary>A cell further on.</summary>
    private static SKPoint Beyond(SKPoint before, SKPoint here) => here + (here - before);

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

    public static SKPath Curve(SKPoint[] line)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(line[0]);
        for (int i = 1; i < line.Length - 1; i++)
            path.QuadTo(line[i], new SKPoint((line[i].X + line[i + 1].X) / 2, (line[i].Y + line[i + 1].Y) / 2));
        path.LineTo(line[^1]);
        return path.Detach();
    }
}

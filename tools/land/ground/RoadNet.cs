using System.Runtime.CompilerServices;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Map;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// The roads of a map. They connect the start, the exit and the destinations in <see cref="Location.Places"/>, most of which are quest
/// positions, along the paths that the game chooses for cars. Destinations beside a longer path get no road of their own.
/// </summary>
/// <param name="Roads">The roads. As long as several paths run through the same cells, they share one road.</param>
/// <param name="Cells">All cells of these paths, even if the road there is covered by sand or was too short to be drawn.</param>
internal sealed record RoadNet(List<RoadNet.Road> Roads, HashSet<(int, int)> Cells)
{
    private static readonly ConditionalWeakTable<Location, RoadNet> Known = new();

    /// <param name="Line">The centre line of the road.</param>
    /// <param name="Ends">The points where the road disappears under sand.</param>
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

        List<List<(int c, int r)>> paths =
        [
            .. place.Places.Select(target => Drive(place, place.Start, target))
                .Where(path => path.Count > 1).OrderBy(path => path.Count(home.Contains)),
        ];
        paths = [.. paths.Where(path => !paths.Exists(other => other.Count > path.Count && PassesBeside(other, path[^1])))];
        foreach (var path in paths)
        {
            // The first road also leads to the exit. Of every other path, only the cells without a road become a new road. It also includes
            // up to two cells before them, so that it overlaps the existing road.
            List<(int c, int r)> newCells = path == paths[0]
                ? LeadHome(place, home, path)
                : [.. path.Skip(path.Skip(2).TakeWhile(cell => cells.Contains(cell)).Count())];
            cells.UnionWith(path.Concat(newCells));

            SKPoint[] line = [.. newCells.Select(cell => place.Centre(cell.c, cell.r)).Select(middle => new SKPoint(middle.x, middle.y))];
            if (line.Length <= 3) continue; // the destination is on or beside another road

            if (place.IsSwept) line = [Beyond(line[1], line[0]), .. line, Beyond(line[^2], line[^1])];
            line = RoundCorners(RoundCorners(line));
            List<SKPoint> ends = roads.Count == 0 ? [line[0]] : [];
            // If another path also runs through the second-to-last cell, the two roads already meet there, so the last point is removed.
            if (paths.Any(other => other != path && other.Contains(path[^2]))) line = line[..^1];
            else ends.Add(line[^1]);
            roads.Add(new(Curve(line), ends));
        }

        return new RoadNet(roads, cells);
    }

    /// <summary>Returns the path that the game chooses between two cells.</summary>
    private static List<(int c, int r)> Drive(Location place, (int c, int r) from, (int c, int r) to) =>
        PathFinding.TryFindPath(place.Cells, new(from.c, from.r), new(to.c, to.r), out List<Int2>? path)
            ? [from, .. path.Select(cell => (cell.x, cell.y))]
            : [];

    /// <summary>Returns whether the path passes beside the destination. A separate road to it would run parallel to the first.</summary>
    private static bool PassesBeside(List<(int c, int r)> path, (int c, int r) target) =>
        !path.Contains(target) && Location.Around(target.c, target.r).Any(path.Contains);

    /// <summary>
    /// Returns the cells from the exit through the start to a destination. If the exit is between the start and the destination, the
    /// cells begin at the exit. If the cell behind the exit is open, it is added at the beginning.
    /// </summary>
    private static List<(int c, int r)> LeadHome(Location place, List<(int c, int r)> home, List<(int c, int r)> path)
    {
        int exit = path.IndexOf(place.Recall);
        List<(int c, int r)> line = exit < 0 ? [.. Enumerable.Reverse(home), .. path.Skip(1)] : path[exit..];
        if (FindCellBeyond(place, line) is { } beyond) line.Insert(0, beyond);
        return line;
    }

    /// <summary>Returns the next cell behind the exit in the same direction, so that the road does not end at the exit.</summary>
    private static (int c, int r)? FindCellBeyond(Location place, List<(int c, int r)> line)
    {
        if (line.Count < 2) return null;

        int side = Location.Around(line[1].c, line[1].r).ToList().IndexOf(line[0]);
        var beyond = Location.Around(line[0].c, line[0].r).ElementAt(side);
        return place.Open(beyond.c, beyond.r) ? beyond : null;
    }

    /// <summary>Returns the first point mirrored at the second one.</summary>
    private static SKPoint Beyond(SKPoint before, SKPoint here) => here + (here - before);

    /// <summary>Smooths the corners that the hexagonal cells create.</summary>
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

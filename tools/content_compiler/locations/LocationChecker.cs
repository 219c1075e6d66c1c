using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds free cells that are on the edge or out of reach, squads too close to start or exit, and maps larger than their images.
/// </summary>
internal static class LocationChecker
{
    // The size of a cell in hundredths of a world unit, like the sizes of the images.
    private const double CellWidth = 147.9;
    private const double CellHeight = 147.65;

    public static IEnumerable<Mistake> Check(Location location)
    {
        Mistake At(Int2 cell, string text) => new(location.File, location.LineOf(cell), text);

        Dictionary<Int2, int> reached = location.StepsFrom(location.Start);
        foreach (Int2 cell in location.Cells.Where(location.IsOpen))
        {
            if (cell.x == 0 || cell.y == 0 || cell.x == location.Columns - 1 || cell.y == location.Rows - 1)
                yield return At(cell, $"the cell {cell} is on the edge and must be a wall");
            else if (!reached.ContainsKey(cell))
                yield return At(cell, $"no path leads from the start to the cell {cell}");
        }

        foreach (var (name, cell) in new[] { ("start", location.Start), ("exit", location.Exit) })
            if (!location.IsSafeAround(cell)) yield return At(cell, $"squads may appear within {Location.SafeRadius} cells of the {name}");

        if (!ImagesCoverCells(location.Settings))
            yield return new Mistake(location.File, location.ChunksLine, "the pictures (chunks) do not cover all cells");
    }

    private static bool ImagesCoverCells(LocationSettingsResponse map) =>
        map.ChunksCount.X * map.ChunkSize.X >= map.OffsetToStartCells.X + map.CellsCount.X * CellWidth
        && map.ChunksCount.Y * map.ChunkSize.Y >= map.OffsetToStartCells.Y + (map.CellsCount.Y + 0.5) * CellHeight;
}

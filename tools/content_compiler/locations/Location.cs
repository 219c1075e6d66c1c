using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Cinderlot.ContentCompiler;

/// <summary>The compiled settings of a location, with the line numbers of its source file for error messages.</summary>
internal sealed class Location(string file, LocationSettingsResponse settings, int topRowLine, int chunksLine)
{
    /// <summary>
    /// Random squads must be more than this number of cells away from the start, the exit and the markers of quests. The map must ensure
    /// this, because the server does not guarantee it.
    /// </summary>
    public const int SafeRadius = 3;

    public string File => file;
    public LocationSettingsResponse Settings => settings;
    public int ChunksLine => chunksLine;
    public int Columns => settings.CellsCount.X;
    public int Rows => settings.CellsCount.Y;
    public Int2 Start => new(settings.StartPlayerPosition.X, settings.StartPlayerPosition.Y);
    public Int2 Exit => new(settings.RecallChipPosition.X, settings.RecallChipPosition.Y);

    public IEnumerable<Int2> Cells =>
        from column in Enumerable.Range(0, Columns) from row in Enumerable.Range(0, Rows) select new Int2(column, row);

    public ThreatLevelEnum this[Int2 cell] => (ThreatLevelEnum)settings.PatencyMap[cell.x * Rows + cell.y];

    public int LineOf(Int2 cell) => topRowLine + Rows - 1 - cell.y;

    public bool IsOpen(Int2 cell) => cell.x >= 0 && cell.x < Columns && cell.y >= 0 && cell.y < Rows && this[cell] != ThreatLevelEnum.None;

    public bool IsSafeAround(Int2 centre) => !ThreatsAround(centre).Any();

    /// <summary>Returns the cells near <paramref name="centre"/> on which squads may appear.</summary>
    public IEnumerable<Int2> ThreatsAround(Int2 centre) =>
        from cell in Cells
        where this[cell] is not (ThreatLevelEnum.None or ThreatLevelEnum.Empty) && MapHelper.InRadius(cell, centre, SafeRadius)
        select cell;

    /// <summary>Returns the number of steps to every cell that a car can reach from <paramref name="origin"/>.</summary>
    public Dictionary<Int2, int> StepsFrom(Int2 origin)
    {
        var steps = new Dictionary<Int2, int> { [origin] = 0 };
        var frontier = new Queue<Int2>([origin]);
        while (frontier.TryDequeue(out Int2 cell))
        {
            foreach (Int2 next in MapHelper.GetNeighbors(cell.x, cell.y, Columns, Rows))
                if (IsOpen(next) && steps.TryAdd(next, steps[cell] + 1)) frontier.Enqueue(next);
        }
        return steps;
    }
}

using Cinderlot.ContentCompiler;

namespace Cinderlot.Land;

/// <summary>Reads the map from a file in content/locations in the same way as the build.</summary>
internal sealed class LocationFile
{
    private const char LandmarkCell = 'o';

    private readonly string[] lines;
    private readonly ContentCompiler.Location map;

    /// <exception cref="MistakeException">The file contains a mistake.</exception>
    public LocationFile(string folder, string name)
    {
        string path = Path.Combine(folder, name + ".txt");
        lines = File.ReadAllLines(path);
        List<Mistake> mistakes = [];
        map = LocationReader.Read(path, string.Join('\n', lines), mistakes) ?? throw new MistakeException(mistakes[0]);
    }

    public (int c, int r) Start => (map.Start.x, map.Start.y);

    public (int c, int r) Exit => (map.Exit.x, map.Exit.y);

    /// <summary>Returns the wall cells without rock, because a landmark is there.</summary>
    public HashSet<(int c, int r)> FindLandmarks() =>
    [
        .. from cell in map.Cells
           where !map.IsOpen(cell) && lines[map.LineOf(cell) - 1][cell.x] == LandmarkCell
           select (cell.x, cell.y),
    ];

    /// <summary>Returns the values for <see cref="Location.Cells"/>.</summary>
    public int[,] ReadCells()
    {
        var cells = new int[map.Columns, map.Rows];
        foreach (var cell in map.Cells) cells[cell.x, cell.y] = (int)map[cell];
        return cells;
    }
}

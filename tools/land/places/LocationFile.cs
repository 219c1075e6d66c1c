namespace Cinderlot.Land;

/// <summary>Reads the map from a file in content/locations. The first line of the map is its northern edge.</summary>
internal sealed class LocationFile
{
    private const char LandmarkCell = 'o';

    private readonly string[] rows;

    public LocationFile(string folder, string name) =>
        rows =
        [
            .. File.ReadLines(Path.Combine(folder, name + ".txt"))
                .SkipWhile(line => line != "[map]").Skip(1).Where(line => line != "").Reverse(),
        ];

    public int Cols => rows[0].Length;
    public int Rows => rows.Length;

    public (int c, int r) Find(char symbol)
    {
        int row = Array.FindIndex(rows, line => line.Contains(symbol));
        return row < 0 ? default : (rows[row].IndexOf(symbol), row);
    }

    /// <summary>Returns the wall cells without rock, because a landmark is there.</summary>
    public HashSet<(int c, int r)> FindLandmarks() =>
        [.. rows.SelectMany((line, r) => line.Index().Where(cell => cell.Item == LandmarkCell).Select(cell => (cell.Index, r)))];

    public int[,] ReadCells()
    {
        var cells = new int[Cols, Rows];
        for (int c = 0; c < Cols; c++)
            for (int r = 0; r < Rows; r++)
                cells[c, r] = rows[r][c] switch { '#' or LandmarkCell => 0, >= '1' and <= '3' and var threat => threat - '0', _ => 4 };
        return cells;
    }
}

using SkiaSharp;

namespace Cinderlot.Land;

internal enum Biome { Sand, Crater, Forest, Church, Noon, Ash, Clay, Salt }

/// <summary>A location with the data for painting its terrain. One image pixel is 0.01 world units.</summary>
internal sealed class Location
{
    public const float CellW = 147.9f, CellH = 147.65f;
    public const int Chunk = 1024;

    public Biome Biome { get; init; }
    public uint Seed { get; init; }

    /// <summary>Whether large sand walls enclose the terrain instead of rocks.</summary>
    public bool IsCamp => Biome is Biome.Noon or Biome.Ash or Biome.Clay;

    /// <summary>
    /// The cells by column and row. 0 is a wall, 1 to 3 are open cells with monsters of this threat level, and 4 is an open cell without
    /// monsters.
    /// </summary>
    public int[,] Cells { get; }

    public (int c, int r) Start { get; init; }
    public (int c, int r) Recall { get; init; }
    public List<(int c, int r)> Places { get; init; } = [];

    /// <summary>The cells through which the road to the exit passes.</summary>
    public List<(int c, int r)> Bends { get; init; } = [];

    public List<Landmarks.Standing> Landmarks { get; init; } = [];

    /// <summary>The wall cells where a landmark replaces the rock.</summary>
    public HashSet<(int c, int r)> LandmarkCells { get; init; } = [];

    public DryCreek.Course? Creek { get; init; }

    /// <summary>Whether the roads continue to the foot of the rocks and are free of sand, except at their ends.</summary>
    public bool IsSwept { get; init; }

    public int Cols => Cells.GetLength(0);
    public int Rows => Cells.GetLength(1);
    public int ChunksX { get; }
    public int ChunksY { get; }
    public int PixelH => ChunksY * Chunk;

    /// <summary>The kind of wall on each wall cell.</summary>
    public Wall[,] Walls => walls ??= WallKinds.Choose(this);
    private Wall[,]? walls;

    public Location(int[,] cells)
    {
        Cells = cells;
        ChunksX = (int)MathF.Ceiling((Cols * CellW + 49) / Chunk);
        ChunksY = (int)MathF.Ceiling((Rows + .5f) * CellH / Chunk);
    }

    /// <summary>The kind of wall outside the edges of the map. Not valid if <see cref="IsCamp"/>: there are no walls then.</summary>
    public Wall Outside => Biome == Biome.Forest ? Wall.Wood : Wall.Rock;

    public bool Has(int c, int r) => c >= 0 && r >= 0 && c < Cols && r < Rows;
    public bool Open(int c, int r) => Has(c, r) && Cells[c, r] != 0;

    /// <summary>The centre of a cell in image pixels. y points down from the top of the whole terrain.</summary>
    public (float x, float y) Centre(int c, int r) =>
        (c * CellW + CellW / 2, PixelH - (r * CellH + CellH / 2 + ((c & 1) != 0 ? CellH / 2 : 0)));

    /// <summary>All cells that may reach into an area of the image, including cells just outside the map.</summary>
    public IEnumerable<(int c, int r)> Within(SKRect area)
    {
        int lastColumn = (int)(area.Right / CellW) + 1;
        int lastRow = (int)((PixelH - area.Top) / CellH) + 1;
        for (int c = (int)MathF.Floor(area.Left / CellW) - 1; c <= lastColumn; c++)
            for (int r = (int)MathF.Floor((PixelH - area.Bottom) / CellH) - 2; r <= lastRow; r++)
                yield return (c, r);
    }

    public static IEnumerable<(int c, int r)> Around(int c, int r)
    {
        int o = (c & 1) != 0 ? 1 : 0;
        yield return (c, r + 1);
        yield return (c + 1, r + o);
        yield return (c + 1, r + o - 1);
        yield return (c, r - 1);
        yield return (c - 1, r + o - 1);
        yield return (c - 1, r + o);
    }
}

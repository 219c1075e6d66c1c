using System.Numerics;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>Converts between map cells and positions in the world. Offsets are in hundredths of a world unit.</summary>
public static class MapGridHelper
{
    public static Vector2 CellSize { get; } = new(1.479f, 1.4765f);

    /// <summary>Returns the centre of a cell.</summary>
    public static Vector2 FromMatrixToWorldCoordinate(Int2 cell, int offsetX, int offsetY) =>
        CellSize * new Vector2(cell.x + 0.5f, cell.y + 0.5f) + new Vector2(offsetX / 100f, offsetY / 100f + ShiftOf(cell.x));

    /// <summary>Returns the cell whose centre is nearest to the position.</summary>
    public static Int2 FromWorldToMatrixCoordinate(Vector2 point, int matrixSizeX, int matrixSizeY, int offsetX, int offsetY)
    {
        // Subtract the offset first. Otherwise, the approximate cell could be so far from the correct one that the search among its
        // neighbours would not find the correct cell.
        Int2 rough = RoughlyDetermineHexAtClickPosition(point - new Vector2(offsetX, offsetY) / 100, matrixSizeX, matrixSizeY);
        return Enumerable.MinBy(
            MapHelper.GetNeighbors(rough.x, rough.y, matrixSizeX, matrixSizeY).Append(rough),
            cell => Vector2.DistanceSquared(point, FromMatrixToWorldCoordinate(cell, offsetX, offsetY)));
    }

    /// <summary>Returns the approximate cell at a position, calculated as if the cells were rectangles.</summary>
    public static Int2 RoughlyDetermineHexAtClickPosition(Vector2 point, int matrixSizeX, int matrixSizeY)
    {
        int x = (int)(point.X / CellSize.X);
        int y = (int)((point.Y - ShiftOf(x)) / CellSize.Y);
        return new(Math.Clamp(x, 0, matrixSizeX - 1), Math.Clamp(y, 0, matrixSizeY - 1));
    }

    /// <summary>Returns the centre of a cell of this location.</summary>
    public static Vector2 PositionOf(this DrawMapParams location, Int2 cell) =>
        FromMatrixToWorldCoordinate(cell, location.OffsetToStartCells.x, location.OffsetToStartCells.y);

    private static float ShiftOf(int column) => MapHelper.IsOddColumn(column) ? CellSize.Y / 2 : 0;
}

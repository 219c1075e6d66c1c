namespace Brassfold.Cinderlot;

/// <summary>Calculations for the hexagonal map. Odd columns are shifted by half a cell towards larger row numbers.</summary>
public static class MapHelper
{
    /// <summary>The key of the map on which new players start, unless their A/B test group starts in the town.</summary>
    public const string TutorialMapKey = "location_tutorial";

    public static bool IsOddColumn(int columnIndex) => (columnIndex & 1) == 1;

    /// <summary>Returns the neighbours of a cell, always in the same order. Cells outside the map are left out.</summary>
    public static Int2[] GetNeighbors(int posX, int posY, int matrixSizeX, int matrixSizeY)
    {
        if (!IsOnMap(new Int2(posX, posY))) throw new ArgumentException($"Point out of map range - x:{posX}  y:{posY}");

        int sideRow = IsOddColumn(posX) ? posY + 1 : posY;
        Int2[] around =
        [
            new(posX - 1, sideRow),
            new(posX, posY + 1),
            new(posX + 1, sideRow),
            new(posX + 1, sideRow - 1),
            new(posX, posY - 1),
            new(posX - 1, sideRow - 1),
        ];
        return Array.FindAll(around, IsOnMap);

        bool IsOnMap(Int2 cell) => cell.x >= 0 && cell.y >= 0 && cell.x < matrixSizeX && cell.y < matrixSizeY;
    }

    /// <summary>Returns whether the distance between two cells is at most <paramref name="radius"/> steps.</summary>
    public static bool InRadius(Int2 firstPos, Int2 secondPos, int radius)
    {
        (float x1, float y1, float z1) = ToCube(firstPos);
        (float x2, float y2, float z2) = ToCube(secondPos);
        return Mathf.Max(Mathf.Max(Mathf.Abs(x1 - x2), Mathf.Abs(y1 - y2)), Mathf.Abs(z1 - z2)) <= radius;
    }

    /// <summary>Returns the fuel needed to enter a cell. The minimum is 1, except on the tutorial map, where driving can be free.</summary>
    public static int MovementCost(string mapKey, int mapCost, int carEngineLevel) =>
        mapCost == 0 && mapKey == TutorialMapKey ? 0 : Math.Max(mapCost - carEngineLevel, 1);

    private static (float X, float Y, float Z) ToCube(Int2 cell)
    {
        float z = cell.y - (cell.x - cell.x % 2) * 0.5f;
        return (cell.x, -cell.x - z, z);
    }
}

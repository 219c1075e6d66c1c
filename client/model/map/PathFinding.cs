using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>Finds paths on the map of a location. The map is indexed by [x, y], and a value of 0 means a wall.</summary>
public static class PathFinding
{
    private const int MaxAttempts = 100;

    /// <summary>Finds one of the shortest paths. It contains the cells after the start, including the goal.</summary>
    public static bool TryFindPath(int[,] patencyMatrix, Int2 start, Int2 goal, [NotNullWhen(true)] out List<Int2>? path)
    {
        var cameFrom = new Int2?[patencyMatrix.GetLength(0), patencyMatrix.GetLength(1)];
        cameFrom[start.x, start.y] = start;
        Queue<Int2> open = new([start]);
        while (open.TryDequeue(out Int2 cell))
        {
            if (cell == goal)
            {
                path = TraceBack(cameFrom, start, goal);
                return true;
            }

            // Lists the neighbours of this cell in a fixed order. If several paths are equally short, this order determines which one is
            // found.
            (int x, int y) = cell;
            int side = MapHelper.IsOddColumn(x) ? y + 1 : y;
            ReadOnlySpan<Int2> around =
                [new(x, y - 1), new(x - 1, side - 1), new(x - 1, side), new(x + 1, side - 1), new(x + 1, side), new(x, y + 1)];
            foreach (Int2 next in around)
            {
                if (!IsPassable(patencyMatrix, next) || cameFrom[next.x, next.y] is not null) continue;
                cameFrom[next.x, next.y] = cell;
                open.Enqueue(next);
            }
        }

        path = null;
        return false;
    }

    /// <summary>
    /// Returns the cell to which the car should drive when the player taps a cell: the cell itself or a passable one nearby. Returns null
    /// if it finds none.
    /// </summary>
    public static Int2? CheckEndPoint(int[,] patencyMatrix, Int2 endPoint)
    {
        for (int tries = 0; tries < MaxAttempts; tries++)
        {
            Int2[] neighbors = GetNeighbors(endPoint, patencyMatrix);
            foreach (Int2 cell in neighbors.Prepend(endPoint))
                if (IsPassable(patencyMatrix, cell)) return cell;

            if (neighbors.Length == 0) break;
            endPoint = neighbors[System.Random.Shared.Next(neighbors.Length)];
        }

        return null;
    }

    public static Int2[] GetNeighbors(Int2 cell, int[,] matrix) =>
        MapHelper.GetNeighbors(cell.x, cell.y, matrix.GetLength(0), matrix.GetLength(1));

    public static bool Contains(int[,] matrix, Int2 cell) =>
        cell.x >= 0 && cell.y >= 0 && cell.x < matrix.GetLength(0) && cell.y < matrix.GetLength(1);

    private static bool IsPassable(int[,] matrix, Int2 cell) => Contains(matrix, cell) && matrix[cell.x, cell.y] != 0;

    private static List<Int2> TraceBack(Int2?[,] cameFrom, Int2 start, Int2 goal)
    {
        List<Int2> path = [];
        for (Int2 cell = goal; cell != start; cell = cameFrom[cell.x, cell.y]!.Value) path.Add(cell);
        path.Reverse();
        return path;
    }
}

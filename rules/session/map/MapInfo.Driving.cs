namespace Brassfold.Cinderlot.Lib.Model;

// The client finds the paths. The server checks that the car can drive them.
public sealed partial class MapInfo
{
    /// <summary>The cells of the announced path that the car has not reached yet. Null until the client announces a path.</summary>
    public IReadOnlyList<Int2>? Path { get; set; }

    /// <summary>Drives the given number of cells on the announced path. Returns the used fuel.</summary>
    public int Drive(int cellCount, int engine, int sight)
    {
        Int2[] driven = GetPath(cellCount);
        CheckCorrectnessOfThePath(driven);
        CheckPathForMonsters(driven);
        long cost = (long)MapHelper.MovementCost(Key, MovementCost, engine) * driven.Length;
        if (CurrentFuel < cost) throw new InvalidOperationException("You move more than you have fuel!");

        UpdateChipsVisible(driven, sight);
        CurrentFuel -= (int)cost;
        PlayerPosition = driven[^1];
        Path = [.. Path!.Skip(cellCount)];
        return (int)cost;
    }

    /// <summary>The position of the car after the given number of cells on the announced path.</summary>
    public Int2 FindStop(int cellCount) => cellCount > 0 ? GetPath(cellCount).LastOrDefault(PlayerPosition) : PlayerPosition;

    /// <summary>Throws an exception if the car cannot be pushed to the exit along this path. Monsters do not stop a pushed car.</summary>
    public void CheckPathToRecallChip(IReadOnlyList<Int2> path)
    {
        if (path.Count == 0)
        {
            if (PlayerPosition == RecallPosition) return;
            throw new InvalidOperationException("Path for check is empty and you not on recall position");
        }

        CheckCorrectnessOfThePath(path);

        // The time for pushing the car depends on the number of cells. The path must therefore lead to the exit, because a shorter one
        // would save time.
        if (path[^1] != RecallPosition) throw new InvalidOperationException($"The path ends on {path[^1]}, not on the recall chip");
    }

    private Int2[] GetPath(int cellCount) => Path is not null
        ? [.. Path.Take(cellCount)]
        : throw new InvalidOperationException("Path is null. You can't move player. cellInPathIndex - " + cellCount);

    private void CheckCorrectnessOfThePath(IReadOnlyList<Int2> path)
    {
        // \u0421 is a Cyrillic letter that looks like a C. Do not replace it: the text of this message must stay the same.
        if (path.Count == 0) throw new InvalidOperationException("[Check\u0421orrectnessOfThePath] You try check empty path!");

        foreach ((Int2 start, Int2 end) in path.Prepend(PlayerPosition).Zip(path))
            CheckCorrectnessOfTheCells(start, end);
    }

    private void CheckCorrectnessOfTheCells(Int2 start, Int2 end)
    {
        if (!Contains(end)) throw new ArgumentOutOfRangeException(nameof(end), $"Point out of map range - x:{end.x}  y:{end.y}");
        if (!IsPassable(end)) throw new InvalidOperationException($"Point in path is wall - x:{end.x}  y:{end.y}");
        if (!GetNeighbors(end).Contains(start))
            throw new InvalidOperationException($"Points isn't neighbor x:{start.x}  y:{start.y} - x:{end.x}  y:{end.y}");
    }

    private void CheckPathForMonsters(IReadOnlyList<Int2> path)
    {
        // The car cannot drive past a monster or across the cell of an impassable object, but it can stop there. The last cell is
        // therefore not checked.
        foreach (Int2 cell in path.SkipLast(1))
        {
            if (CheckCellForMonsters(cell) is not null)
                throw new InvalidOperationException($"You can't be here! Here monster! x:{cell.x}  y:{cell.y}");
            if (CheckCellForInteractives(cell) is { Impassible: true })
                throw new InvalidOperationException($"You can't be here! Here impassible interactive! x:{cell.x}  y:{cell.y}");
        }
    }

    private void UpdateChipsVisible(IReadOnlyList<Int2> path, int sight)
    {
        foreach (Chip chip in GetAllChips.Where(chip => chip.IsHidden))
            chip.IsHidden = !path.Any(cell => MapHelper.InRadius(cell, chip.Position, sight));
    }
}

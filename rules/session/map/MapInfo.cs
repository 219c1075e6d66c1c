namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The hexagonal map of an expedition, with all monsters and quest objects.</summary>
public sealed partial class MapInfo(
    string key, int currentFuel, int currentCarIndex, int movementCost, Int2 playerPosition, Int2 recallPosition, int[,] patencyMatrix)
{
    private const int Wall = 0;

    /// <summary>Creates an empty map with the settings of a location.</summary>
    public MapInfo(
        string key, int currentFuel, int currentCarIndex, int movementCost, Int2 playerPosition, Msg.LocationSettingsResponse settings)
        : this(
            key, currentFuel, currentCarIndex, movementCost, playerPosition, settings.RecallChipPosition.ToCell(),
            settings.PatencyMap.Increase(settings.PatencyMapDimentionLength))
    {
    }

    /// <summary>The key of the location.</summary>
    public string Key => key;

    public int CurrentFuel { get; set; } = currentFuel;

    public int CurrentCarIndex => currentCarIndex;

    /// <inheritdoc cref="Location.MovementCost"/>
    public int MovementCost => movementCost;

    public Int2 PlayerPosition { get; set; } = playerPosition;

    /// <summary>The cell of the exit. A car on this cell can return to town immediately and for free.</summary>
    public Int2 RecallPosition => recallPosition;

    /// <summary>The cells by column and row. 0 is a wall. Other values are the <see cref="ThreatLevelEnum"/> of a passable cell.</summary>
    public int[,] PatencyMatrix => patencyMatrix;

    public List<MonsterChip> Monsters { get; } = [];

    public List<QuestChip> Quests { get; } = [];

    public List<Chip> GetAllChips => [.. Monsters, .. Quests];

    /// <summary>Whether the saved position of the car is no longer passable, because the location has been changed.</summary>
    public bool Corrupted { get; set; }

    /// <summary>All cells, column by column.</summary>
    public IEnumerable<Int2> Cells => Enumerable.Range(0, Columns * Rows).Select(index => new Int2(index / Rows, index % Rows));

    public int Columns => patencyMatrix.GetLength(0);

    public int Rows => patencyMatrix.GetLength(1);

    public bool Contains(Int2 cell) => cell.x >= 0 && cell.y >= 0 && cell.x < Columns && cell.y < Rows;

    /// <summary>Whether the cell is on the map and not a wall.</summary>
    public bool IsPassable(Int2 cell) => Contains(cell) && patencyMatrix[cell.x, cell.y] != Wall;

    /// <summary>
    /// Returns a passable cell near the given one, without the car, the exit and other objects. If there is none, returns the given cell.
    /// </summary>
    public Int2 FindFreeCell(Int2 near)
    {
        HashSet<Int2> occupied = [PlayerPosition, RecallPosition, .. GetAllChips.Select(chip => chip.Position)];
        return Cells.Where(cell => IsPassable(cell) && !occupied.Contains(cell)).DefaultIfEmpty(near)
            .MinBy(cell => Math.Abs(cell.x - near.x) + Math.Abs(cell.y - near.y));
    }

    public Int2[] GetNeighbors(Int2 cell) => MapHelper.GetNeighbors(cell.x, cell.y, Columns, Rows);

    /// <summary>The first monster in a neighbouring cell. A monster in the cell itself does not count.</summary>
    public MonsterChip? CheckCellForMonsters(Int2 position) =>
        GetNeighbors(position).Select(cell => Monsters.Find(monster => monster.Position == cell))
            .FirstOrDefault(found => found is not null);

    public QuestChip? CheckCellForInteractives(Int2 position) => Quests.Find(chip => chip.Position == position);

    /// <summary>Whether an object is in the cell of the car or next to it.</summary>
    public bool IsWithinReach(Chip chip) => MapHelper.InRadius(PlayerPosition, chip.Position, 1);

    /// <summary>
    /// Returns a passable cell next to the exit that contains no quest object and has no monsters in the cells around it. If there is none,
    /// returns the cell of the exit.
    /// </summary>
    public Int2 FindSafePlayerPosition() => GetNeighbors(RecallPosition)
        .Where(cell => IsPassable(cell) && CheckCellForMonsters(cell) is null && CheckCellForInteractives(cell) is null)
        .LastOrDefault(RecallPosition);

    public void AddChips(IReadOnlyCollection<Chip> chips)
    {
        Quests.AddRange(chips.OfType<QuestChip>());
        Monsters.AddRange(chips.OfType<MonsterChip>());
    }

    /// <summary>
    /// Adds objects and removes the monsters in their cells. An old quest object is removed only if a new quest object has the same cell.
    /// </summary>
    public void AddChipsReplacing(IReadOnlyCollection<Chip> chips)
    {
        foreach (Int2 cell in chips.OfType<QuestChip>().Select(chip => chip.Position).Distinct())
            if (CheckCellForInteractives(cell) is { } replaced) Quests.Remove(replaced);
        Monsters.RemoveAll(monster => chips.Any(chip => chip.Position == monster.Position));
        AddChips(chips);
    }

    public void RemoveChips(IReadOnlyCollection<uint> spawnerIDs)
    {
        Quests.RemoveAll(chip => spawnerIDs.Contains(chip.SpawnerID));
        Monsters.RemoveAll(chip => spawnerIDs.Contains(chip.SpawnerID));
    }
}

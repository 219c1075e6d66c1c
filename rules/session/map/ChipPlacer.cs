using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Finds cells for new objects on a map. Random cells are far from other objects if possible. The caller adds the objects to the map.
/// </summary>
public sealed class ChipPlacer(MapInfo map, Random random)
{
    private const int WideGap = 4;
    private const int NarrowGap = 2;

    private readonly List<Int2> filled = [.. map.GetAllChips.Select(chip => chip.Position)];

    /// <summary>Creates the objects of the given spawns and selects a cell for each of them.</summary>
    /// <param name="spawns">The objects that the quests place on the map.</param>
    /// <param name="immediate">
    /// Whether the player is already on the map. On a new map, random positions near the start are excluded.
    /// </param>
    public List<Chip> GenerateQuestChips(IEnumerable<Spawn> spawns, bool immediate)
    {
        List<Int2> allowed = Shuffled(map.Cells.Where(cell => immediate || !IsNearSquare(cell, map.PlayerPosition, NarrowGap)));

        // Cells inside walls are used only if there are no others, because players cannot reach them.
        List<Int2> free = allowed.FindAll(map.IsPassable);

        List<Chip> chips = [];
        foreach (Spawn spawn in spawns)
        {
            IEnumerable<IPosition> positions = spawn.SpawnPositions.GroupBy(position => position.IsRandom).SelectMany(Shuffled);
            foreach (IPosition position in positions.Take(spawn.SpawnCount))
            {
                Int2 cell = position.IsRandom ? FindIsolatedCell(free.Count > 0 ? free : allowed) : new Int2(position.X, position.Y);
                filled.Add(cell);
                free.Remove(cell);
                allowed.Remove(cell);
                chips.Add(CreateChip(spawn, cell));
            }
        }

        return chips;
    }

    /// <summary>Creates the location's own monsters. Each threat level has its own number of squads and its own cells.</summary>
    /// <param name="dungeon">Defines the number of squads for each threat level.</param>
    /// <param name="squads">The available squads. Those of one threat level are used in turn, in this order.</param>
    public List<MonsterChip> GenerateMonsters(DungeonsTable dungeon, IEnumerable<DungeonMobSquadsTable> squads)
    {
        List<MonsterChip> monsters = [];
        foreach (IGrouping<ThreatLevelEnum, DungeonMobSquadsTable> level in squads.GroupBy(squad => squad.ThreatLevel))
        {
            string[] keys = [.. level.Select(squad => squad.SquadKey)];
            List<Int2> free = Shuffled(map.Cells.Where(cell => map.PatencyMatrix[cell.x, cell.y] == (int)level.Key).Except(filled));
            for (int placed = 0; placed < dungeon.Threads[level.Key] && free.Count > 0; placed++)
            {
                Int2 cell = FindIsolatedCell(free);
                filled.Add(cell);
                free.Remove(cell);
                monsters.Add(new MonsterChip(keys[placed % keys.Length], isHidden: true, level.Key, cell));
            }
        }

        return monsters;
    }

    private static bool IsNearSquare(Int2 first, Int2 second, int radius) =>
        Math.Abs(first.x - second.x) <= radius && Math.Abs(first.y - second.y) <= radius;

    private static Chip CreateChip(Spawn spawn, Int2 cell) => spawn.SpawnType switch
    {
        SpawnTypeEnum.Enemy => new MonsterChip(spawn.EntityID, isHidden: true, ThreatLevelEnum.Low, cell, spawn.SpawnerID),
        SpawnTypeEnum.Interactive =>
            new QuestChip(spawn.EntityID, spawn.BehaviourKey, isHidden: true, spawn.Impassible, cell, spawn.SpawnerID),
    };

    private Int2 FindIsolatedCell(List<Int2> candidates)
    {
        return WithGap(WideGap).Concat(WithGap(NarrowGap)).Concat(candidates).First();

        IEnumerable<Int2> WithGap(int gap) => candidates.Where(cell => !filled.Exists(chip => IsNearSquare(cell, chip, gap)));
    }

    private List<T> Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => random.Next())];
}

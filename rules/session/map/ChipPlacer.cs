using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Finds cells for new chips, as far from each other as a map allows. The caller adds the chips.</summary>
public sealed class ChipPlacer(MapInfo map, Random random)
{
    private const int WideGap = 4;
    private const int NarrowGap = 2;

    private readonly List<Int2> filled = [.. map.GetAllChips.Select(chip => chip.Position)];

    /// <param name="spawns">What the quests want on the map.</param>
    /// <param name="immediate">The player is already driving here. On a new map nothing lands beside his start by chance.</param>
    public List<Chip> GenerateQuestChips(IEnumerable<Spawn> spawns, bool immediate)
    {
        List<Int2> allowed = Shuffled(map.Cells.Where(cell => immediate || !IsNearSquare(cell, map.PlayerPosition, NarrowGap)));

        // Nobody could reach a chip inside a wall, so walls are the last resort.
        List<Int2> free = allowed.FindAll(map.IsPassable);

        List<Chip> chips = [];
        foreach (Spawn spawn in spawns)
        {
            IEnumerable<IPosition> positions = spawn.SpawnPositions.GroupBy(position => position.IsRandom).SelectMany(Shuffled);
            foreach (IPosition position in positions.Take(spawn.SpawnCount))
            {
                Int2 cell = position.IsRandom ? FindLonelyCell(free.Count > 0 ? free : allowed) : new Int2(position.X, position.Y);
                filled.Add(cell);
                free.Remove(cell);
                allowed.Remove(cell);
                chips.Add(CreateChip(spawn, cell));
            }
        }

        return chips;
    }

    /// <summary>The squads that roam a location: of each threat level so many, on the cells of that level.</summary>
    /// <param name="dungeon">Says how many.</param>
    /// <param name="squads">The squads to choose from. Those of one level are used in turn, in this order.</param>
    public List<MonsterChip> GenerateMonsters(DungeonsTable dungeon, IEnumerable<DungeonMobSquadsTable> squads)
    {
        List<MonsterChip> monsters = [];
        foreach (IGrouping<ThreatLevelEnum, DungeonMobSquadsTable> level in squads.GroupBy(squad => squad.ThreatLevel))
        {
            string[] keys = [.. level.Select(squad => squad.SquadKey)];
            List<Int2> free = Shuffled(map.Cells.Where(cell => map.PatencyMatrix[cell.x, cell.y] == (int)level.Key).Except(filled));
            for (int placed = 0; placed < dungeon.Threads[level.Key] && free.Count > 0; placed++)
            {
                Int2 cell = FindLonelyCell(free);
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

    private Int2 FindLonelyCell(List<Int2> candidates)
    {
        return WithGap(WideGap).Concat(WithGap(NarrowGap)).Concat(candidates).First();

        IEnumerable<Int2> WithGap(int gap) => candidates.Where(cell => !filled.Exists(chip => IsNearSquare(cell, chip, gap)));
    }

    private List<T> Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => random.Next())];
}

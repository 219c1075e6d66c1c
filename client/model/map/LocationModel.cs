using System.Numerics;

namespace Brassfold.Cinderlot.Model.Map;

public interface ILocationModel
{
    event Action<Int2> TeleportPlayerTo;

    string Key { get; }

    /// <summary>The fuel that one step costs with the current engine.</summary>
    int MovementCost { get; }

    DrawMapParams DrawParams { get; }
    IReadOnlyModelItemList<MonsterChipData> MonsterChipDatas { get; }
    IReadOnlyModelItemList<QuestChipData> QuestChipDatas { get; }
    RecallChipData CurrentRecallChipData { get; }

    /// <summary>The cell on which the car stopped last, or on which it was when the location was loaded.</summary>
    IReadOnlyModelItem<Int2> StartPlayerPosition { get; }

    IReadOnlyModelItem<Quaternion> StartPlayerRotation { get; }
    IReadOnlyModelItem<Int2> CarPositionInMatrix { get; }

    /// <summary>The path that the map shows ahead of the car. It is a preview or the rest of the current drive.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer { get; }

    /// <summary>The path along which the view should move the car, or null if there is none.</summary>
    IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath { get; }

    /// <summary>The rest of an interrupted drive, until the drive continues.</summary>
    IReadOnlyList<Int2>? PathAfterBattle { get; }
}

/// <summary>The location where the car is, with the squads, persons and objects on its map, and with the path of the car.</summary>
public sealed class LocationModel(
    IReadOnlyModelItem<int> engine,
    int mapMovementCost,
    DrawMapParams drawParams,
    IEnumerable<MonsterChipData> monsters,
    IEnumerable<QuestChipData> quests,
    Int2 playerPosition) : ILocationModel
{
    private readonly ModelItemList<MonsterChipData> monsterChipDatas = new(monsters);
    private readonly ModelItemList<QuestChipData> questChipDatas = new(quests);
    private readonly ModelItem<IReadOnlyList<Int2>?> pathDrawer = new(null);
    private readonly ModelItem<IReadOnlyList<Int2>?> fullPath = new(null);
    private readonly ModelItemWithoutCheck<Int2> carPositionInMatrix = new(playerPosition);
    private readonly ModelItemWithoutCheck<Int2> startPlayerPosition = new(playerPosition);
    private readonly ModelItemWithoutCheck<Quaternion> startPlayerRotation = new(Quaternion.Identity);
    private HashSet<MonsterChipData> skullsAtStart = [];

    public event Action<Int2>? TeleportPlayerTo;

    public string Key => DrawParams.Key;
    public int MovementCost => MapHelper.MovementCost(Key, mapMovementCost, engine.Value);
    public DrawMapParams DrawParams { get; } = drawParams;
    public IReadOnlyModelItemList<MonsterChipData> MonsterChipDatas => monsterChipDatas;
    public IReadOnlyModelItemList<QuestChipData> QuestChipDatas => questChipDatas;
    public RecallChipData CurrentRecallChipData { get; } = new(drawParams.RecallChipPosition);
    public IReadOnlyModelItem<Int2> StartPlayerPosition => startPlayerPosition;
    public IReadOnlyModelItem<Quaternion> StartPlayerRotation => startPlayerRotation;
    public IReadOnlyModelItem<Int2> CarPositionInMatrix => carPositionInMatrix;
    public IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer => pathDrawer;
    public IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath => fullPath;
    public IReadOnlyList<Int2>? PathAfterBattle { get; private set; }

    /// <summary>The number of steps that have not been reported to the server yet.</summary>
    public int StepsTaken { get; private set; }

    public Int2 CarCell => carPositionInMatrix.Value;
    public bool IsCarOnRecallChip => CarCell == CurrentRecallChipData.Position;
    public bool IsCarOnChip => IsCarOnRecallChip || FindQuestChipUnderCar() is not null;

    /// <summary>Whether the car has not reached the end of its path yet, even if it is stopped at the moment.</summary>
    public bool HasDriveAhead => fullPath.Value is not null && pathDrawer.Value is [_, ..];

    /// <summary>The path that the map shows, but that the player has not confirmed with a second tap yet.</summary>
    public IReadOnlyList<Int2>? Preview => fullPath.Value is null && pathDrawer.Value is [_, ..] path ? path : null;

    private IEnumerable<MonsterChipData> SkullsInSight => monsterChipDatas.Where(monster => monster.HasSkull && !monster.IsHidden);

    public List<Int2>? FindPathTo(Int2 goal) =>
        PathFinding.TryFindPath(DrawParams.PatencyMap, CarCell, goal, out List<Int2>? path) ? path : null;

    /// <summary>The first monster, hidden or not, on a cell beside the car.</summary>
    public MonsterChipData? FindAttacker() => PathFinding.GetNeighbors(CarCell, DrawParams.PatencyMap)
        .Select(FindMonster)
        .FirstOrDefault(monster => monster is not null);

    /// <summary>The first strong squad beside the remaining path that the player could not see when the drive began.</summary>
    public MonsterChipData? FindNewSkullAhead() => !HasDriveAhead ? null : SkullsInSight.Except(skullsAtStart)
        .FirstOrDefault(skull => PathFinding.GetNeighbors(skull.Position, DrawParams.PatencyMap).Intersect(pathDrawer.Value!).Any());

    public QuestChipData? FindQuestChipUnderCar() => questChipDatas.FirstOrDefault(chip => chip.Position == CarCell);

    public void ShowPreview(IReadOnlyList<Int2> path)
    {
        PathAfterBattle = null;
        fullPath.Set(null);
        pathDrawer.Set(path);
    }

    /// <summary>Starts to drive along the path ahead, which is a confirmed preview or the rest of an interrupted drive.</summary>
    public void Drive()
    {
        PathAfterBattle = null;
        skullsAtStart = [.. SkullsInSight];
        fullPath.Set([.. pathDrawer.Value!]);
    }

    /// <summary>Moves the car to the next cell ahead.</summary>
    public void Step()
    {
        IReadOnlyList<Int2> ahead = pathDrawer.Value!;
        StepsTaken++;
        carPositionInMatrix.Set(ahead[0]);
        pathDrawer.Set([.. ahead.Skip(1)]);
    }

    /// <summary>Returns the steps that must be reported to the server, and resets their count.</summary>
    public int TakeSteps()
    {
        int steps = StepsTaken;
        StepsTaken = 0;
        return steps;
    }

    /// <summary>Saves the car's cell and the rest of its path, so that the drive can continue later.</summary>
    public void Park()
    {
        PathAfterBattle = HasDriveAhead ? pathDrawer.Value : null;
        startPlayerPosition.Set(CarCell);
    }

    public void DropPath()
    {
        PathAfterBattle = null;
        pathDrawer.Set(null);
        fullPath.Set(null);
    }

    public void SaveStartRotation(Quaternion rotation) => startPlayerRotation.Set(rotation);

    public void TeleportPlayer(Int2 cell)
    {
        carPositionInMatrix.Set(cell);
        DropPath();
        TeleportPlayerTo?.Invoke(cell);
    }

    /// <summary>
    /// Adds the persons, objects and monsters that a quest has placed on the map. If a cell is already occupied, a new entry of the same
    /// type replaces the old one. A new person or object also replaces a monster.
    /// </summary>
    public void SetChips(IReadOnlyList<QuestChipData> newQuests, IReadOnlyList<MonsterChipData> newMonsters)
    {
        HashSet<Int2> taken = [.. newQuests.Select(chip => chip.Position)];
        RemoveAll(questChipDatas, chip => taken.Contains(chip.Position));
        taken.UnionWith(newMonsters.Select(chip => chip.Position));
        RemoveAll(monsterChipDatas, chip => taken.Contains(chip.Position));

        questChipDatas.AddRange(newQuests);
        monsterChipDatas.AddRange(newMonsters);
    }

    public void RemoveChips(IReadOnlyCollection<uint> spawnerIds)
    {
        RemoveAll(questChipDatas, chip => spawnerIds.Contains(chip.SpawnerID));
        RemoveAll(monsterChipDatas, chip => spawnerIds.Contains(chip.SpawnerID));
    }

    public void RemoveMonster(Int2 cell)
    {
        if (FindMonster(cell) is { } monster) monsterChipDatas.Remove(monster);
    }

    private static void RemoveAll<TChip>(ModelItemList<TChip> chips, Func<TChip, bool> match) => chips.RemoveRange([.. chips.Where(match)]);

    private MonsterChipData? FindMonster(Int2 cell) => monsterChipDatas.FirstOrDefault(chip => chip.Position == cell);
}

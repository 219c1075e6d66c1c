using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Map LoadMap(Save.V5.Map record, Quests quests, IStuff stuff) =>
        record.OnMap ? new Map { OnMap = true, MapInfo = LoadMapInfo(record.CurrentMap ?? new(), quests, stuff) } : new Map();

    private static Save.V5.Map StoreMap(Map map) => map.Current is { } info ? new(true, StoreMapInfo(info)) : new();

    private static MapInfo? LoadMapInfo(Save.V5.CurrentMap record, Quests quests, IStuff stuff)
    {
        if (stuff.Get<DungeonsTable>().Find(record.Key) is not { } location)
        {
            UnknownKeys.Add("journey to", record.Key);
            return null;
        }

        var map = new MapInfo(
            record.Key, record.CurrentFuel, record.ReservedCarIndex, location.MovementCost, LoadPosition(record.PlayerPosition),
            stuff.GetLocationSettings(record.Key));
        map.Monsters.AddRange(
            from chip in record.Monsters
            let squad = SavedSquads.Find(chip, stuff)
            where squad is not null // a marker without a squad is removed, because no battle would be possible there
            where map.Contains(LoadPosition(chip.Position)) // an update may have made the map smaller
            select LoadMonsterChip(chip, squad));

        // If an update has put a wall in the cell of a marker, the player could not reach it, so it moves to a free cell. Such markers are
        // added last, when the cells of all other objects are occupied.
        foreach (Save.V5.QuestChip chip in record.Quests.OrderByDescending(chip => map.IsPassable(LoadPosition(chip.Position))))
        {
            Int2 cell = LoadPosition(chip.Position);
            map.Quests.Add(LoadQuestChip(chip, map.IsPassable(cell) ? cell : map.FindFreeCell(near: cell), quests));
        }

        // Checks whether the car is now in a wall or outside the map, because the map may have changed since the last login.
        map.Corrupted = !map.IsPassable(map.PlayerPosition);
        return map;
    }

    private static Save.V5.CurrentMap StoreMapInfo(MapInfo map) => new()
    {
        Key = map.Key,
        CurrentFuel = map.CurrentFuel,
        ReservedCarIndex = map.CurrentCarIndex,
        PlayerPosition = StorePosition(map.PlayerPosition),
        Quests =
        {
            map.Quests.Select(chip => new Save.V5.QuestChip(
                chip.Key, chip.IsHidden, StorePosition(chip.Position), chip.SpawnerID, chip.BehaviourKey, chip.Impassible)),
        },
        Monsters = { map.Monsters.Select(StoreMonsterChip) },
    };

    // Restores a marker of a quest. An update may have renamed it or moved it to another node of the quest. The quest has already restored
    // its own list of markers (QuestsFactory), and this one must match it. Otherwise, the quest could neither react to it nor remove it.
    // The cell comes first, because another marker of the quest may still have the old name.
    private static QuestChip LoadQuestChip(Save.V5.QuestChip chip, Int2 cell, Quests quests)
    {
        ushort quest = IDResolver.GetQuestID(chip.SpawnerID);
        ushort node = IDResolver.GetNodeID(chip.SpawnerID);
        Spawn? current = (
            from spawn in quests.Find(quest)?.Info.Spawn?.AsEnumerable() ?? []
            where spawn.EntityID == chip.Key || spawn.NodeID == node
            let isSameCell = spawn.SpawnPositions.Any(place => new Int2(place.X, place.Y) == LoadPosition(chip.Position))
            orderby isSameCell descending, spawn.EntityID == chip.Key descending, spawn.NodeID == node descending
            select spawn).FirstOrDefault();
        return new QuestChip(
            current?.EntityID ?? chip.Key, chip.Behaviour, chip.IsHidden, chip.Impassible, cell,
            current is null ? chip.SpawnerID : IDResolver.GetUID(quest, current.NodeID));
    }

    private static MonsterChip LoadMonsterChip(Save.V3.MonsterChip chip, string squad) =>
        new(squad, chip.IsHidden, (ThreatLevelEnum)chip.ThreatLevel, LoadPosition(chip.Position), chip.SpawnerID);

    private static Save.V3.MonsterChip StoreMonsterChip(MonsterChip chip) =>
        new(chip.Key, chip.IsHidden, (int)chip.ThreatLevelEnum, StorePosition(chip.Position), chip.SpawnerID);

    private static Int2 LoadPosition(Save.Position? cell) => new(cell?.X ?? 0, cell?.Y ?? 0);

    private static Save.Position StorePosition(Int2 cell) => new(cell.x, cell.y);
}

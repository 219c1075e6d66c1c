namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Map GetMap(Save.V5.Map record, IStuff stuff) =>
        record.OnMap ? new Map { OnMap = true, MapInfo = GetMapInfo(record.CurrentMap ?? new(), stuff) } : new Map();

    private static Save.V5.Map GetMap(Map map) => map.Current is { } info ? new(true, GetMapInfo(info)) : new();

    private static MapInfo? GetMapInfo(Save.V5.CurrentMap record, IStuff stuff)
    {
        if (stuff.Get<DungeonsTable>().Find(record.Key) is not { } location)
        {
            LeftOut.Note("journey to", record.Key);
            return null;
        }

        var map = new MapInfo(
            record.Key, record.CurrentFuel, record.ReservedCarIndex, location.MovementCost, GetPosition(record.PlayerPosition),
            stuff.GetLocationSettings(record.Key));
        map.Quests.AddRange(record.Quests.Select(chip =>
            new QuestChip(chip.Key, chip.Behaviour, chip.IsHidden, chip.Impassible, GetPosition(chip.Position), chip.SpawnerID)));
        map.Monsters.AddRange(record.Monsters.Select(GetMonsterChip));

        // The location was redrawn since, and the car stands in a wall or beyond the edge.
        map.Corrupted = !map.IsPassable(map.PlayerPosition);
        return map;
    }

    private static Save.V5.CurrentMap GetMapInfo(MapInfo map) => new()
    {
        Key = map.Key,
        CurrentFuel = map.CurrentFuel,
        ReservedCarIndex = map.CurrentCarIndex,
        PlayerPosition = GetPosition(map.PlayerPosition),
        Quests =
        {
            map.Quests.Select(chip => new Save.V5.QuestChip(
                chip.Key, chip.IsHidden, GetPosition(chip.Position), chip.SpawnerID, chip.BehaviourKey, chip.Impassible)),
        },
        Monsters = { map.Monsters.Select(GetMonsterChip) },
    };

    private static MonsterChip GetMonsterChip(Save.V3.MonsterChip chip) =>
        new(chip.Key, chip.IsHidden, (ThreatLevelEnum)chip.ThreatLevel, GetPosition(chip.Position), chip.SpawnerID);

    private static Save.V3.MonsterChip GetMonsterChip(MonsterChip chip) =>
        new(chip.Key, chip.IsHidden, (int)chip.ThreatLevelEnum, GetPosition(chip.Position), chip.SpawnerID);

    private static Int2 GetPosition(Save.Position? cell) => new(cell?.X ?? 0, cell?.Y ?? 0);

    private static Save.Position GetPosition(Int2 cell) => new(cell.x, cell.y);
}

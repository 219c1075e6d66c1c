using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib;

/// <summary>At each login, repairs the state of five quests in which players can get stuck.</summary>
/// <remarks>The current story contains none of these quests.</remarks>
internal sealed class QuestRepairs(Player player)
{
    /// <summary>
    /// Returns the information that the client receives about a quest. If the player is stuck, first solves the problem, for example by
    /// advancing the quest.
    /// </summary>
    public QuestInfo PatchInfo(QuestInfo info) => info switch
    {
        { ID: 3374 } => RestoreBoomster(info),
        { ID: 5709 } => UnlockChurch(info),
        { ID: 3001, Stage: 95, Battle: not null } => Force(info, nodeID: 4161),
        { ID: 3001, Stage: 200 or 310 } when !player.Map.OnMap => Force(info, nodeID: 4161),
        { ID: 387, Stage: 1001, Spawn: { } spawns } when spawns.Any() => RemoveLeftoverChip(info),
        { ID: 5346, Stage: 520 } when player.Map.Current is { PlayerPosition: { x: 42, y: 38 } } map => MoveCarAside(info, map),
        _ => info,
    };

    private QuestInfo RestoreBoomster(QuestInfo info)
    {
        const string key = "boomster_spawn";
        const ushort nodeID = 1;
        var cell = new Storage.Quests.Position(1, 25);

        List<QuestChip>? chips = player.Map.MapInfo?.Quests;
        chips?.RemoveAll(chip => chip.Key == key);
        info.Spawn = null;
        if (info.Stage is >= 11 and <= 569)
        {
            info.Spawn = new SpawnInfo(
                new Spawn(nodeID, key, "location_craterlake", "", SpawnTypeEnum.Interactive, 1, [cell], impassible: false, dirty: false));
            uint spawnerID = IDResolver.GetUID(info.ID, nodeID);
            chips?.Add(new QuestChip(key, "", isHidden: false, impassible: false, new Int2(cell.X, cell.Y), spawnerID));
        }

        QuestOf(info).Info.Spawn = info.CopyState().Spawn;
        return info;
    }

    private QuestInfo UnlockChurch(QuestInfo info)
    {
        const string key = "location_zapchurch";

        Location church = player.Garage.FindLocation(key) ?? throw new InvalidOperationException($"'{key}' not found in Garage");
        if (info.Stage == 20) church.SetUnlocked(true);
        return info;
    }

    private QuestInfo RemoveLeftoverChip(QuestInfo info)
    {
        List<QuestChip>? chips = player.Map.Current?.Quests;
        if (chips?.Find(chip => chip.SpawnerID == IDResolver.GetUID(info.ID, 3)) is { } leftover) chips.Remove(leftover);
        return Force(info, nodeID: 14);
    }

    private QuestInfo MoveCarAside(QuestInfo info, MapInfo map)
    {
        map.PlayerPosition = new Int2(41, 38);
        return Force(info, nodeID: 43);
    }

    private QuestInfo Force(QuestInfo info, ushort nodeID) => QuestOf(info).Force(nodeID, info.IsActive) ?? info;

    private IQuest QuestOf(QuestInfo info) => player.Quests.Find(info.ID)!;
}

using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Places enemies or other objects on a map.</summary>
public sealed class AddSpawnNode(
    ushort id,
    int stage,
    string entityID,
    string locationID,
    string behaviourKey,
    SpawnTypeEnum spawnType,
    bool immediate,
    bool impassible,
    int spawnCount,
    IReadOnlyList<IPosition> spawnPositions,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.Spawn = new SpawnInfo(
        new Spawn(nodeID: ID, entityID, locationID, behaviourKey, spawnType, spawnCount, spawnPositions, impassible, dirty: immediate));
}

using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The chips that one node of a quest puts on a map.</summary>
public sealed class Spawn(
    ushort nodeID,
    string entityID,
    string locationID,
    string? behaviourKey,
    SpawnTypeEnum spawnType,
    int spawnCount,
    IEnumerable<IPosition> spawnPositions,
    bool impassible,
    bool dirty)
{
    public ushort NodeID => nodeID;
    public string EntityID => entityID;
    public string LocationID => locationID;
    public string BehaviourKey => behaviourKey ?? "";
    public SpawnTypeEnum SpawnType => spawnType;
    public int SpawnCount { get; set; } = spawnCount;
    public IReadOnlyList<IPosition> SpawnPositions { get; } = [.. spawnPositions];
    public bool Impassible => impassible;

    /// <summary>The chips are to appear at once, not only on the next map.</summary>
    public bool Dirty { get; set; } = dirty;
}

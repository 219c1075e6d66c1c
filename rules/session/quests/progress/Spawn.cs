using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The objects that a node of a quest places on a map.</summary>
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
    private uint spawnerID;

    public ushort NodeID => nodeID;
    public string EntityID => entityID;
    public string LocationID => locationID;
    public string BehaviourKey => behaviourKey ?? "";
    public SpawnTypeEnum SpawnType => spawnType;
    public int SpawnCount { get; set; } = spawnCount;
    public IReadOnlyList<IPosition> SpawnPositions { get; } = [.. spawnPositions];
    public bool Impassible => impassible;

    /// <summary>Whether the objects must appear immediately, and not only on the next map.</summary>
    public bool Dirty { get; set; } = dirty;

    /// <summary>The ID by which objects on the map refer to this spawn. It must first be set by <see cref="GetSpawner"/>.</summary>
    public uint SpawnerID => spawnerID != 0 ? spawnerID : throw new InvalidOperationException("spawnerID not set");

    public Spawn GetSpawner(ushort questID)
    {
        if (questID == 0) throw new ArgumentOutOfRangeException(nameof(questID), "questID not set");

        spawnerID = IDResolver.GetUID(questID, NodeID);
        return this;
    }

    public Spawn Clone() => (Spawn)MemberwiseClone();
}

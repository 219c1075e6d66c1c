using System.Collections;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The spawns that a quest adds, and the nodes whose spawns it removes.</summary>
public sealed class SpawnInfo : IEnumerable<Spawn>
{
    private readonly List<Spawn> spawns = [];
    private readonly List<ushort> spawnsToRemove = [];

    public SpawnInfo(params IEnumerable<Spawn> spawns) => this.spawns.AddRange(spawns);

    public SpawnInfo(params IEnumerable<ushort> spawnsToRemove) => this.spawnsToRemove.AddRange(spawnsToRemove);

    public IReadOnlyList<ushort> SpawnsToRemove => spawnsToRemove;

    /// <summary>Merges two steps. A spawn that the first one adds and the second one removes is dropped.</summary>
    public static SpawnInfo? Fill(SpawnInfo? target, SpawnInfo? other)
    {
        if (target is null || other is null) return target ?? other;

        foreach (ushort nodeID in other.spawnsToRemove)
        {
            if (!target.Remove(nodeID)) target.spawnsToRemove.Add(nodeID);
        }

        // Added after the removals, so that a spawn that the same step removes and adds again is kept.
        target.spawns.AddRange(other.spawns);
        return target;
    }

    /// <summary>
    /// Merges a step into the saved list of the quest. The spawns are copied, because the saved ones are marked as placed before the client
    /// is notified of the step.
    /// </summary>
    public static SpawnInfo? Push(SpawnInfo? target, SpawnInfo? other)
    {
        if (other is null) return target;

        target ??= new SpawnInfo(other.spawnsToRemove);
        foreach (Spawn earlier in target.spawns)
            earlier.Dirty = false;
        foreach (ushort nodeID in other.spawnsToRemove)
            target.Remove(nodeID);
        target.spawns.AddRange(other.CopySpawns());
        return target;
    }

    public bool HasImmediateSpawns() => spawns.Exists(spawn => spawn.Dirty);

    /// <summary>
    /// Reduces the number of objects in a node's spawn after the player has defeated one. The spawn is removed together with its last
    /// object.
    /// </summary>
    public void TryDecreaseSpawnCounter(ushort nodeID)
    {
        if (Find(nodeID) is { } spawn && --spawn.SpawnCount == 0) spawns.Remove(spawn);
    }

    public IEnumerable<Spawn> CopySpawns() => spawns.Select(spawn => spawn.Clone());

    public IEnumerator<Spawn> GetEnumerator() => spawns.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private Spawn? Find(ushort nodeID) => spawns.Find(spawn => spawn.NodeID == nodeID);

    private bool Remove(ushort nodeID) => Find(nodeID) is { } spawn && spawns.Remove(spawn);
}

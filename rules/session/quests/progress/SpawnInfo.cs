using System.Collections;

namespace Brassfold.Cinderlot.Lib.Model.Quests;

/// <summary>The spawns that a quest adds, and the nodes whose spawns it takes away.</summary>
public sealed class SpawnInfo : IEnumerable<Spawn>
{
    private readonly List<Spawn> spawns = [];
    private readonly List<ushort> spawnsToRemove = [];

    public SpawnInfo(params IEnumerable<Spawn> spawns) => this.spawns.AddRange(spawns);

    public SpawnInfo(params IEnumerable<ushort> spawnsToRemove) => this.spawnsToRemove.AddRange(spawnsToRemove);

    public IReadOnlyList<ushort> SpawnsToRemove => spawnsToRemove;

    public IEnumerator<Spawn> GetEnumerator() => spawns.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

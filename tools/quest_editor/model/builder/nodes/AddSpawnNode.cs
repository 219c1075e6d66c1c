/*
 * Exposes the spawn settings of a node to the editor. The properties return the target's own
 * observable items and the setters write to those items, so nothing is stored twice. Stage, name,
 * transitions and canvas position come from `Node`. Other nodes can refer to the spawned objects
 * by this node's id as text, which `References.ToNode` checks.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Adds enemies or interactive objects to a map.</summary>
public interface IAddSpawnNode : INode
{
    IReadOnlyModelItem<string?> SpawnID { get; }
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<string?> BehaviourKey { get; }
    IReadOnlyModelItem<SpawnTypeEnum> SpawnType { get; }
    IReadOnlyModelItem<bool> SpawnImmediate { get; }
    IReadOnlyModelItem<bool> Impassible { get; }
    IReadOnlyModelItem<int> PositionsCount { get; }
    IReadOnlyModelItemList<IPosition> Positions { get; }

    void SetSpawnID(string? id);
    void SetLocationID(string? id);
    void SetBehaviourKey(string? key);
    void SetSpawnType(SpawnTypeEnum type);
    void SetSpawnImmediate(bool immediate);
    void SetImpassible(bool impassible);
    void SetPositionsCount(int count);
    void AddPosition();
    void DeletePosition(int index);
}

/// <summary>
/// The constructor parameter keeps the specific node type, while the inherited `Target` offers only
/// the general one.
/// </summary>
public sealed class AddSpawnNode(Quests.IAddSpawnNode target) : Node(target), IAddSpawnNode
{
    public IReadOnlyModelItem<string?> SpawnID => target.SpawnID;
    public IReadOnlyModelItem<string?> LocationID => target.LocationID;
    public IReadOnlyModelItem<string?> BehaviourKey => target.BehaviourKey;
    public IReadOnlyModelItem<SpawnTypeEnum> SpawnType => target.SpawnType;
    public IReadOnlyModelItem<bool> SpawnImmediate => target.SpawnImmediate;
    public IReadOnlyModelItem<bool> Impassible => target.Impassible;
    public IReadOnlyModelItem<int> PositionsCount => target.PositionsCount;
    public IReadOnlyModelItemList<IPosition> Positions => target.Positions;

    public void SetSpawnID(string? id) => target.SpawnID.Set(id);

    public void SetLocationID(string? id) => target.LocationID.Set(id);

    public void SetBehaviourKey(string? key) => target.BehaviourKey.Set(key);

    public void SetSpawnType(SpawnTypeEnum type) => target.SpawnType.Set(type);

    public void SetSpawnImmediate(bool immediate) => target.SpawnImmediate.Set(immediate);

    public void SetImpassible(bool impassible) => target.Impassible.Set(impassible);

    /// <summary>
    /// Sets only the number. The entries of `Positions` are changed by `AddPosition` and
    /// `DeletePosition`.
    /// </summary>
    public void SetPositionsCount(int count) => target.PositionsCount.Set(count);

    public void AddPosition() => target.AddPosition();

    /// <summary>
    /// Compares the argument with the `Index` of the positions, not with their place in the list: 2
    /// removes the first position whose `Index` is 2, wherever it stands. Throws if there is none.
    /// </summary>
    public void DeletePosition(int index) => target.Positions.Remove(target.Positions.First(position => position.Index == index));
}

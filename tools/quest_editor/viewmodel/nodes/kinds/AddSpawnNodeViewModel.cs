/*
 * Shows and edits a node that spawns enemies or interactive objects at a set of positions. The
 * view model keeps no copy of the data: the properties return the model node's own items, and the
 * setters pass a delegate to the inherited Change, which writes to that node. The constructor
 * wraps the model's positions in a mirrored list and then puts a summary on the node's card. Lines
 * builds that summary from the current values.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IAddSpawnNodeViewModel : INodeWithPositionsViewModel
{
    IReadOnlyModelItem<string?> SpawnID { get; }
    IReadOnlyModelItem<string?> LocationID { get; }
    IReadOnlyModelItem<string?> BehaviourKey { get; }
    IReadOnlyModelItem<SpawnTypeEnum> SpawnType { get; }
    IReadOnlyModelItem<bool> SpawnImmediate { get; }
    IReadOnlyModelItem<bool> Impassible { get; }

    /// <summary>The number of objects to add. The game adds at most one object per entry in <see cref="Positions"/>.</summary>
    IReadOnlyModelItem<int> PositionsCount { get; }

    IReadOnlyModelItemList<IPositionViewModel> Positions { get; }

    void SetSpawnID(string spawnID);
    void SetLocationID(string locationID);
    void SetBehaviourKey(string behaviourKey);
    void SetSpawnType(SpawnTypeEnum spawnType);
    void SetSpawnImmediate(bool immediate);
    void SetImpassible(bool impassible);
    void SetPositionsCount(int count);
}

/// <summary>Represents a node that adds enemies or interactive objects to a map.</summary>
public sealed class AddSpawnNodeViewModel : NodeWithTransitionsViewModel, IAddSpawnNodeViewModel
{
    private readonly Editing.IAddSpawnNode node;
    private readonly MirroredList<IPosition, IPositionViewModel> positions;

    public AddSpawnNodeViewModel(Editing.IAddSpawnNode node, IEditorViewModel parent) : base(node, parent)
    {
        this.node = node;
        // Each entry gets this node as its parent. Nothing in this class adds to or removes from
        // the list itself; it follows node.Positions.
        positions = Own(new MirroredList<IPosition, IPositionViewModel>(node.Positions, position => new PositionViewModel(position, this)));
        Options.Add("Add position", () => Change(node.AddPosition));
        // Both fields must be set before this call, because the properties passed here read node
        // at once, and Lines reads Positions.
        ShowOnCard(Lines, SpawnID, LocationID, SpawnType, SpawnImmediate, Impassible, PositionsCount);
        // Lines also reads Positions.Count, and the list is not among the items passed above, so a
        // change of the list needs its own binding. The call above has already set up the card,
        // hence no call at the start.
        BindToChangeCollection(Positions, _ => ShowOnCard(Lines), invokeOnStart: false);
    }

    public IReadOnlyModelItem<string?> SpawnID => node.SpawnID;
    public IReadOnlyModelItem<string?> LocationID => node.LocationID;
    public IReadOnlyModelItem<string?> BehaviourKey => node.BehaviourKey;
    public IReadOnlyModelItem<SpawnTypeEnum> SpawnType => node.SpawnType;
    public IReadOnlyModelItem<bool> SpawnImmediate => node.SpawnImmediate;
    public IReadOnlyModelItem<bool> Impassible => node.Impassible;
    public IReadOnlyModelItem<int> PositionsCount => node.PositionsCount;
    public IReadOnlyModelItemList<IPositionViewModel> Positions => positions.Items;

    public void SetSpawnID(string spawnID) => Change(() => node.SetSpawnID(spawnID));

    public void SetLocationID(string locationID) => Change(() => node.SetLocationID(locationID));

    public void SetBehaviourKey(string behaviourKey) => Change(() => node.SetBehaviourKey(behaviourKey));

    public void SetSpawnType(SpawnTypeEnum spawnType) => Change(() => node.SetSpawnType(spawnType));

    public void SetSpawnImmediate(bool immediate) => Change(() => node.SetSpawnImmediate(immediate));

    public void SetImpassible(bool impassible) => Change(() => node.SetImpassible(impassible));

    public void SetPositionsCount(int count) => Change(() => node.SetPositionsCount(count));

    /// <summary>
    /// Changes only the model. The view model of the position goes when the mirrored list follows.
    /// </summary>
    public void DeletePosition(int index) => Change(() => node.DeletePosition(index));

    /// <summary>
    /// As an iterator, it reads the values while the caller enumerates the result, not when it is
    /// called.
    /// </summary>
    private IEnumerable<string> Lines()
    {
        string?[] flags = [SpawnImmediate.Value ? "+immediate" : null, Impassible.Value ? "+impassible" : null];
        yield return Line(SpawnType.Value == SpawnTypeEnum.Enemy ? "enemy" : "inter", SpawnID.Value);
        yield return Line("loc", $"{PositionsCount}/{Positions.Count} {LocationID.Value ?? "not set"}");
        // OfType drops the null entries, so that no stray spaces are joined in: with only
        // Impassible set, the text is "+impassible", and with both flags "+immediate +impassible".
        yield return Label(string.Join(' ', flags.OfType<string>()));
    }
}

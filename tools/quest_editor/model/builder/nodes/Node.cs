/*
 * Forms the common base of the node wrappers. Values such as stage and name live in the target and
 * are only passed through, while the canvas position is kept here. The list of transitions mirrors
 * the target's: creating or deleting one goes to the target, whose notification then adds or
 * removes the wrapper. `Dispose` ends this mirroring.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Adds a canvas position to a node of the quest model, and provides the methods by which the editor changes the node.</summary>
public interface INode : IPositionable, IDisposable
{
    Quests.INode Target { get; }
    IReadOnlyModelItem<int> Stage { get; }
    IReadOnlyModelItem<string?> Name { get; }
    IReadOnlyModelItemList<ITransition> Transitions { get; }
    IReadOnlyModelItem<bool> ReadOnly { get; }
    IReadOnlyModelItem<bool> Legacy { get; }

    void SetStage(int stage);
    void SetName(string? name);
    void SetReadOnly();
    void SetLegacy(bool legacy);
    void CreateTransition();
    void DeleteTransition(ushort transitionID);
}

/// <remarks>
/// It must be created before the node of the quest model has transitions, because only transitions that are added later are wrapped.
/// </remarks>
public abstract class Node : INode
{
    private readonly ModelItemList<ITransition> transitions = [];
    private readonly ModelItem<Vector2> position = new(Vector2.Zero);

    protected Node(Quests.INode target)
    {
        Target = target;
        target.Transitions.BindToAddItem(AddTransition);
        target.Transitions.BindToRemoveItem(RemoveTransition);
    }

    public Quests.INode Target { get; }
    public IReadOnlyModelItem<int> Stage => Target.Stage;
    public IReadOnlyModelItem<string?> Name => Target.Name;
    public IReadOnlyModelItemList<ITransition> Transitions => transitions;
    public IReadOnlyModelItem<bool> ReadOnly => Target.ReadOnly;
    public IReadOnlyModelItem<bool> Legacy => Target.Legacy;
    public IReadOnlyModelItem<Vector2> Position => position;

    public void SetStage(int stage) => Target.Stage.Set(stage);

    public void SetName(string? name) => Target.Name.Set(name);

    /// <summary>
    /// Takes no argument, so a node can be made read-only through this wrapper but not editable
    /// again.
    /// </summary>
    public void SetReadOnly() => Target.ReadOnly.Set(true);

    public void SetLegacy(bool legacy) => Target.Legacy.Set(legacy);

    public void CreateTransition() => Target.CreateTransition();

    public void DeleteTransition(ushort transitionID) => Target.DeleteTransition(transitionID);

    /// <summary>
    /// Changes only the wrapper. The target stays as it is, so moving a node does not affect
    /// whether its quest counts as saved.
    /// </summary>
    public void UpdatePosition(Vector2 position) => this.position.Set(position);

    /// <summary>
    /// Unbinds the same two methods that the constructor bound. Afterwards `Transitions` no longer
    /// follows the target.
    /// </summary>
    public void Dispose()
    {
        Target.Transitions.UnbindToAddItem(AddTransition);
        Target.Transitions.UnbindToRemoveItem(RemoveTransition);
    }

    private void AddTransition(Quests.ITransition transition) => transitions.Add(new Transition(transition.LocalID, transition));

    /// <summary>
    /// Finds the wrapper by id, so ids must be unique within the node. `Single` throws if there is
    /// no match or more than one.
    /// </summary>
    private void RemoveTransition(Quests.ITransition transition) =>
        transitions.Remove(transitions.Single(mirrored => mirrored.Id == transition.LocalID));
}

/*
 * Holds the outgoing link of a node: its target and the conditions for following it. The uid
 * passed in is kept and handed to ConditionFactory, so new and loaded conditions take their local
 * ids from the scope that the creator of the transition chose. ProjectReader loads the transition
 * first, then connects it, then adds the conditions.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Connects two nodes and lists the conditions under which a player moves on.</summary>
public interface ITransition : IElement
{
    INode ParentNode { get; }

    /// <summary>The node to which the transition leads. Null if the transition is not connected.</summary>
    IReadOnlyModelItem<INode?> TargetNode { get; }

    IReadOnlyModelItemList<ICondition> Conditions { get; }

    void CreateCondition();
    void LoadCondition(ushort localID, int id);
    /// <summary>
    /// Expects the LocalID of the condition, not its ID.
    /// </summary>
    void DeleteCondition(ushort id);

    void Open();
    void Close();
    void Close(INode targetNode);
}

public sealed class Transition(IdInfo ids, IUID uid, INode parentNode) : Element(ids), ITransition
{
    private readonly ModelItem<INode?> targetNode = new(null);
    private readonly ModelItemList<ICondition> conditions = [];

    public INode ParentNode => parentNode;
    public IReadOnlyModelItem<INode?> TargetNode => targetNode;
    public IReadOnlyModelItemList<ICondition> Conditions => conditions;

    public void CreateCondition() => conditions.Add(ConditionFactory.Create(uid));

    public void LoadCondition(ushort localID, int id) => conditions.Add(ConditionFactory.Load(localID, id, uid));

    public void DeleteCondition(ushort id)
    {
        // Throws an InvalidOperationException if no condition has this local id.
        ICondition condition = conditions.First(condition => condition.LocalID == id);
        // Removed before it is disposed, so that the list never contains a disposed condition.
        conditions.Remove(condition);
        condition.Dispose();
    }

    public void Open() => targetNode.Set(null);

    public void Close() => targetNode.Set(null);

    public void Close(INode targetNode) => this.targetNode.Set(targetNode);
}

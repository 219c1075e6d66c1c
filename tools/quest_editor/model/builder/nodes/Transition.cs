namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Wraps a transition of the quest model for the editor.</summary>
public interface ITransition
{
    ushort Id { get; }
    Quests.ITransition Target { get; }

    /// <summary>The node to which the transition leads. Null if the transition is not connected.</summary>
    IReadOnlyModelItem<Quests.INode?> TargetNode { get; }

    IReadOnlyModelItemList<ICondition> Conditions { get; }

    void CreateCondition();
    void DeleteCondition(ushort conditionID);
    void Open();
    void Close();
    void Close(INode targetNode);
}

public sealed class Transition(ushort id, Quests.ITransition target) : ITransition
{
    public ushort Id => id;
    public Quests.ITransition Target => target;
    public IReadOnlyModelItem<Quests.INode?> TargetNode => target.TargetNode;
    public IReadOnlyModelItemList<ICondition> Conditions => target.Conditions;

    public void CreateCondition() => target.CreateCondition();

    public void DeleteCondition(ushort conditionID) => target.DeleteCondition(conditionID);

    public void Open() => target.Open();

    public void Close() => target.Close();

    public void Close(INode targetNode) => target.Close(targetNode.Target);
}

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A step of a quest, with the ways that lead on from it.</summary>
public interface INode : IElement
{
    NodeTypeEnum NodeType { get; }
    ModelItem<int> Stage { get; }
    ModelItem<string?> Name { get; }

    /// <summary>Players may stand on it, since it has been released.</summary>
    ModelItem<bool> ReadOnly { get; }

    /// <summary>Retired, but kept for those who stand on it.</summary>
    ModelItem<bool> Legacy { get; }

    IReadOnlyModelItemList<ITransition> Transitions { get; }

    void CreateTransition();
    void LoadTransition(ushort localID, int id);
    void DeleteTransition(ushort id);
}

public abstract class Node(IdInfo ids) : Element(ids), INode
{
    private readonly ModelItemList<ITransition> transitions = [];

    public abstract NodeTypeEnum NodeType { get; }
    public ModelItem<int> Stage { get; } = new(0);
    public ModelItem<string?> Name { get; } = new(null);
    public ModelItem<bool> ReadOnly { get; } = new(false);
    public ModelItem<bool> Legacy { get; } = new(false);
    public IReadOnlyModelItemList<ITransition> Transitions => transitions;

    /// <summary>Everything inside the node draws its local id from this one pool.</summary>
    protected IUID UID { get; } = new UID(useRandom: false);

    public virtual void CreateTransition() => transitions.Add(TransitionFactory.Create(UID, this));

    public void LoadTransition(ushort localID, int id) => transitions.Add(TransitionFactory.Load(localID, id, UID, this));

    public void DeleteTransition(ushort id) => transitions.Remove(transitions.Single(transition => transition.LocalID == id));

    /// <summary>Adds a way that already waits for the event by which this kind of node is left.</summary>
    protected ITransition CreateTransition(IEvent @event)
    {
        ITransition transition = TransitionFactory.Create(UID, this);
        transition.CreateCondition();
        transition.Conditions[0].SetEvent(@event);
        transitions.Add(transition);
        return transition;
    }
}

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents a step of a quest and its transitions to other steps.</summary>
public interface INode : IElement
{
    NodeTypeEnum NodeType { get; }
    ModelItem<int> Stage { get; }
    ModelItem<string?> Name { get; }

    /// <summary>
    /// Whether the node has been released. Players can then be at this node, so its stage cannot be changed and it cannot be deleted.
    /// </summary>
    ModelItem<bool> ReadOnly { get; }

    /// <summary>Whether the designers have retired the node. It stays in the game for players who are still at this node.</summary>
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

    /// <summary>Assigns the local ids of all parts of this node.</summary>
    protected IUID UID { get; } = new UID(useRandom: false);

    public virtual void CreateTransition() => transitions.Add(TransitionFactory.Create(UID, this));

    public void LoadTransition(ushort localID, int id) => transitions.Add(TransitionFactory.Load(localID, id, UID, this));

    public void DeleteTransition(ushort id) => transitions.Remove(transitions.Single(transition => transition.LocalID == id));

    /// <summary>Adds a transition whose first condition waits for the given event.</summary>
    protected ITransition CreateTransition(IEvent @event)
    {
        ITransition transition = TransitionFactory.Create(UID, this);
        transition.CreateCondition();
        transition.Conditions[0].SetEvent(@event);
        transitions.Add(transition);
        return transition;
    }
}

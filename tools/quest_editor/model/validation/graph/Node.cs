namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Extends a node of a quest with the transitions that lead to it.</summary>
internal sealed class Node(INode source)
{
    public INode Source => source;

    public int Stage => source.Stage.Value;

    /// <summary>The steps that lead to this node.</summary>
    public List<Waypoint> In { get; } = [];

    /// <summary>The steps that leave this node. If the node has no transitions, the list contains one step without a target.</summary>
    public List<Waypoint> Out { get; } = [];
}

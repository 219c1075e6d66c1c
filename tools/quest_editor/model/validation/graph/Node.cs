namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>A node of a quest that knows the ways which lead to it, too.</summary>
internal sealed class Node(INode source)
{
    public INode Source => source;

    public int Stage => source.Stage.Value;

    /// <summary>The steps by which the nodes before this one are left for it.</summary>
    public List<Waypoint> In { get; } = [];

    /// <summary>The steps by which this node is left. Where a quest ends there is one all the same, which leads nowhere.</summary>
    public List<Waypoint> Out { get; } = [];
}

namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Represents one step of a path: a node and the transition by which the path leaves the node.</summary>
internal sealed class Waypoint(Node node, ITransition? transition = null, Node? target = null)
{
    public Node Node => node;

    /// <summary>The node to which this step leads. Null if the step has no transition.</summary>
    public Node? Target => target;

    /// <summary>
    /// The path and index at which a search has last visited this step. A field here is faster than a dictionary for each search.
    /// </summary>
    public (Graph? Graph, int Index) Visited { get; set; }

    public Status Validate(IReadOnlyList<Rule> rules)
    {
        Status status = Status.Undefined;
        foreach (Rule rule in rules)
        {
            if (!rule.Matches(node.Source, transition)) continue;
            if (rule.Prohibited) return Status.Invalid;
            status = Status.Valid;
        }

        return status;
    }
}

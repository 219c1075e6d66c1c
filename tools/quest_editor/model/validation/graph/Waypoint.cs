namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>One step of a path: a node and the transition by which it is left.</summary>
internal sealed class Waypoint(Node node, ITransition? transition = null, Node? target = null)
{
    public Node Node => node;

    /// <summary>Null at the end of a path.</summary>
    public Node? Target => target;

    /// <summary>Where the last walk has passed, which spares each walk a table of its steps.</summary>
    public (Graph? Graph, int Index) Passed { get; set; }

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

namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Checks whether the paths from a node, or those to it, satisfy given rules.</summary>
internal sealed class Gvalidator
{
    private readonly IQuest quest;
    private readonly Dictionary<ushort, Node> nodes = [];

    /// <exception cref="QuestValidationException">A transition has no valid target, or two nodes have the same id.</exception>
    public Gvalidator(IQuest quest)
    {
        this.quest = quest;
        foreach (INode node in quest.Nodes)
        {
            if (!nodes.TryAdd(node.LocalID, new Node(node))) throw new NodeValidationException(quest, node, "Another node has the same id");
        }

        foreach (Node node in nodes.Values) AddSteps(node);
    }

    /// <returns>Null if the paths satisfy the rules.</returns>
    public GraphValidationException? Validate(
        INode node, bool reversed, Coverage coverage, string message, params IReadOnlyList<Rule> rules)
    {
        var tree = new Graph(nodes[node.LocalID], reversed, coverage, rules);
        tree.Validate();
        return IsValid(tree, coverage) ? null : new GraphValidationException(quest, node, message, Describe(tree, reversed, rules));
    }

    private static bool IsValid(Graph tree, Coverage coverage)
    {
        if (coverage == Coverage.All) return tree.IsValidFrom(0);
        if (tree.Path.Status is Status.Valid or Status.Invalid) return tree.Path.Status == Status.Valid;

        Status forks = tree.Forks[coverage];
        return forks == Status.Undefined ? coverage == Coverage.Not : forks != Status.Invalid;
    }

    private static string Describe(Graph tree, bool reversed, IReadOnlyList<Rule> rules)
    {
        string reason = tree.Forks[Coverage.Any] switch
        {
            Status.Undefined or Status.Insignificant => "No nodes folowing the rules were found",
            Status.Valid => "Nodes folowing the rules were found but not in all paths",
            Status.Invalid => "Node breaking the rules was found",
        };
        string place = reversed ? "BEFORE" : "AFTER";
        IEnumerable<string> conditions =
            from rule in rules
            let duty = rule.Prohibited ? "should NOT" : "SHOULD"
            select $"  Rule: {{ Condition: \"[{rule.Description}] {duty} be {place} the target node\" }}";

        return $"Graph: {{ Status: Invalid, Reason: \"{reason}\", Rules:\r\n{string.Join(",\r\n", conditions)} }}\r\n\r\n{tree}";
    }

    private void AddSteps(Node node)
    {
        foreach (ITransition transition in node.Source.Transitions)
        {
            if (transition.TargetNode.Value is not { } aim)
                throw new TransitionValidationException(quest, node.Source, transition, "Has no target node");
            if (!nodes.TryGetValue(aim.LocalID, out Node? target))
                throw new TransitionValidationException(
                    quest, node.Source, transition, $"Leads to node {aim.LocalID}, which does not exist");

            var step = new Waypoint(node, transition, target);
            node.Out.Add(step);
            target.In.Add(step);
        }

        if (node.Out.Count == 0) node.Out.Add(new Waypoint(node));
    }
}

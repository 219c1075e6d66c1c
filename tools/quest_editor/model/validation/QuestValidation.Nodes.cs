using Brassfold.Cinderlot.Model.Quests.Validation.Graph;

namespace Brassfold.Cinderlot.Model.Quests.Validation;

internal sealed partial class QuestValidation
{
    private void Validate(INode node)
    {
        int stage = node.Stage.Value;
        if (stage < 0) Add(node, $"Has invalid 'Stage' value {stage}");

        if (node is IRootNode)
        {
            if (stage != 0) Add(node, $"Not default 'Stage' value {stage}");
            Add(paths?.Validate(node, reversed: true, Coverage.Not, "Transitions into 'RootNode'", RuleFactory.AnyNodeProhibited));
        }
        else
        {
            if (stage == 0) Add(node, "'Stage' not set");
            if (!node.Legacy.Value)
                Add(paths?.Validate(node, reversed: true, Coverage.Any, "Unreachable node", RuleFactory.RootNodeRequired));
        }

        if (node is not IExitNode) Add(deadEnds.GetValueOrDefault(node));
        else if (node.Transitions.Count > 0) Add(node, "Transitions from 'Exit' node is prohibited");

        ValidateKind(node);
        foreach (ITransition transition in node.Transitions) Validate(node, transition);
    }

    /// <summary>A missing way out is told where it is missing, not at every node before it. A circle's first node stands for all.</summary>
    private Dictionary<INode, QuestValidationException> FindDeadEnds()
    {
        var lost = new Dictionary<INode, QuestValidationException>();
        foreach (INode node in quest.Nodes.Where(node => node is not IExitNode))
        {
            if (paths?.Validate(node, reversed: false, Coverage.Any, "Deadend node", RuleFactory.ExitNodeRequired) is { } finding)
                lost[node] = finding;
        }

        bool IsLast(INode node) => FindAhead(node).Where(lost.ContainsKey)
            .All(later => later.LocalID >= node.LocalID && FindAhead(later).Contains(node));
        return lost.Where(each => IsLast(each.Key)).ToDictionary();
    }

    private static HashSet<INode> FindAhead(INode node)
    {
        HashSet<INode> seen = [];
        var frontier = new Stack<INode>([node]);
        while (frontier.TryPop(out INode? each))
        {
            foreach (INode target in each.Transitions.Select(way => way.TargetNode.Value).OfType<INode>())
            {
                if (seen.Add(target)) frontier.Push(target);
            }
        }

        return seen;
    }

    private void Validate(INode node, ITransition transition)
    {
        if (transition.TargetNode.Value is null) Add(new TransitionValidationException(quest, node, transition, "Has no target node"));
        if (transition.TargetNode.Value == node) Add(new TransitionValidationException(quest, node, transition, "Transitioning into self"));

        foreach (ICondition condition in transition.Conditions)
        {
            if (condition.EventID.Value == 0) Add(new ConditionValidationException(quest, node, transition, condition, "Event not set"));
            if (condition.IdRequired && string.IsNullOrEmpty(condition.EntityID.Value))
                Add(new ConditionValidationException(quest, node, transition, condition, "'EntityID' not set while 'IdRequired' is true"));
        }
    }

    private void Add(INode node, string message) => Add(new NodeValidationException(quest, node, message));
}

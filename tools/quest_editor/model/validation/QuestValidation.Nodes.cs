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

        if (node is not IExitNode)
            Add(paths?.Validate(node, reversed: false, Coverage.Any, "Deadend node", RuleFactory.ExitNodeRequired));
        else if (node.Transitions.Count > 0) Add(node, "Transitions from 'Exit' node is prohibited");

        ValidateKind(node);
        foreach (ITransition transition in node.Transitions) Validate(node, transition);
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

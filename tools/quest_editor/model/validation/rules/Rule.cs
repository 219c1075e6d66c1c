namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Checks whether a step matches a rule. The transition is null if the path does not leave the node.</summary>
internal delegate bool Predicate(INode node, ITransition? transition);

/// <summary>Describes a step that the paths must contain, or must not contain if it is prohibited.</summary>
internal sealed class Rule(Predicate predicate, string description, bool prohibited = false)
{
    public string Description => description;

    public bool Prohibited => prohibited;

    public bool Matches(INode node, ITransition? transition)
    {
        try
        {
            return predicate(node, transition);
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"Predicate invocation failure in rule '{description}'\r\n{failure.Message}", failure);
        }
    }
}

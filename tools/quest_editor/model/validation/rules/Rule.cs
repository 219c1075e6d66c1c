namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Whether a step of a path is one of those that a rule speaks of. The last node of a path is left by no transition.</summary>
internal delegate bool Predicate(INode node, ITransition? transition);

/// <summary>What the paths from a node, or those to it, must meet or must not.</summary>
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

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="WeightedTransition"/>
public interface IWeightedTransition : ITransition
{
    int Weight { get; }
}

/// <summary>A way out of a random node.</summary>
public sealed class WeightedTransition(ushort id, ushort target, int weight, IEnumerable<ICondition> conditions)
    : Transition(id, target, conditions), IWeightedTransition
{
    public int Weight => weight;
}

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="WeightedTransition"/>
public interface IWeightedTransition : ITransition
{
    int Weight { get; }
}

/// <summary>A transition with a weight, from which a random node can choose.</summary>
public sealed class WeightedTransition(ushort id, ushort target, int weight, IEnumerable<ICondition> conditions)
    : Transition(id, target, conditions), IWeightedTransition
{
    public int Weight => weight;
}

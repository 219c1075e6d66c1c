namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="WeightedTransition"/>
public interface IWeightedTransition : ITransition
{
    int Weight { get; }
}

/// <summary>A transition that a random node can select. A higher weight makes the selection more likely.</summary>
public sealed class WeightedTransition(ushort id, ushort target, int weight, IEnumerable<ICondition> conditions)
    : Transition(id, target, conditions), IWeightedTransition
{
    public int Weight => weight;
}

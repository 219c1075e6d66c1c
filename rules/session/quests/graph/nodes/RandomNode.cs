using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Selects the next node at random. The conditions of the transitions are ignored.</summary>
public sealed class RandomNode(ushort id, int stage, IReadOnlyList<IWeightedTransition> transitions) : Node(id, stage, transitions)
{
    private readonly OrderedDictionary<ushort, IWeightedTransition> transitionsByID =
        new(transitions.Select(transition => KeyValuePair.Create(transition.ID, transition)));

    public override bool HasNext(IEntities entities) => transitionsByID.Count > 0;

    public override ITransition? FindReadyTransition(IEntities entities) => null;

    /// <summary>
    /// Selects the transition with the highest product of weight and random number, so the weights 1 and 2 result in probabilities of 25 %
    /// and 75 %.
    /// </summary>
    public override ushort GetNext(IEntities entities, Random random) =>
        Enumerable.MaxBy(transitionsByID.Values, transition => random.NextDouble() * transition.Weight)?.Target
            ?? base.GetNext(entities, random);

    protected override void AddContent(QuestInfo info) => info.ThrowRandom = true;
}

using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Goes on by chance, whatever the conditions of its transitions say.</summary>
public sealed class RandomNode(ushort id, int stage, IReadOnlyList<IWeightedTransition> transitions) : Node(id, stage, transitions)
{
    private readonly OrderedDictionary<ushort, IWeightedTransition> ways = new(transitions.Select(way => KeyValuePair.Create(way.ID, way)));

    public override bool HasNext(IEntities entities) => ways.Count > 0;

    public override ITransition? FindWay(IEntities entities) => null;

    /// <summary>Every transition rolls, and the highest weighted roll wins: weights 1 and 2 split 1 to 3.</summary>
    public override ushort GetNext(IEntities entities, Random random) =>
        Enumerable.MaxBy(ways.Values, way => random.NextDouble() * way.Weight)?.Target ?? base.GetNext(entities, random);

    protected override void AddContent(QuestInfo info) => info.ThrowRandom = true;
}

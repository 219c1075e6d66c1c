using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Triggers the special offers that wait for one of these keys.</summary>
public sealed class GetOfferNode(ushort id, int stage, IEnumerable<string> offers, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    public IReadOnlyList<string> Offers { get; } = [.. offers];

    protected override void AddContent(QuestInfo info) => info.Offers = [.. Offers];
}

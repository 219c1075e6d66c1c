using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Takes items, currencies or resources from the player.</summary>
public sealed class ConsumeItemsNode(ushort id, int stage, IReadOnlyDictionary<string, int> items, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    private readonly Dictionary<string, int> items = new(items);

    protected override void AddContent(QuestInfo info) => info.ConsumedItemKeys = new(items);
}

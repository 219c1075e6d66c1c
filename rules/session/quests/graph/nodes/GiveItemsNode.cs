using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Gives the player items, currencies or resources immediately.</summary>
public sealed class GiveItemsNode(ushort id, int stage, IReadOnlyDictionary<string, int> items, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    private readonly Dictionary<string, int> items = new(items);

    protected override void AddContent(QuestInfo info) => info.GivenItemKeys = new(items);
}

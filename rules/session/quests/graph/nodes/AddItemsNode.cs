using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Announces the reward that the player gets at the end of the quest.</summary>
public sealed class AddItemsNode(ushort id, int stage, IReadOnlyDictionary<string, int> items, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    private readonly Dictionary<string, int> items = new(items);

    protected override void AddContent(QuestInfo info) => info.AddedRewardItemKeys = new(items);
}

using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Adds places for workers to the manor's buildings.</summary>
public sealed class AddWorkersNode(ushort id, int stage, IReadOnlyDictionary<string, int> items, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    private readonly Dictionary<ResourceEnum, int> workers =
        items.ToDictionary(item => Enum.Parse<ResourceEnum>(item.Key, ignoreCase: true), item => item.Value);

    protected override void AddContent(QuestInfo info) => info.AddWorkers = new(workers);
}

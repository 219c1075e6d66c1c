using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Increases the maximum number of workers in buildings of the manor.</summary>
public sealed class AddWorkersNode(ushort id, int stage, IReadOnlyDictionary<string, int> items, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    private readonly Dictionary<ResourceEnum, int> workers =
        items.ToDictionary(item => Enum.Parse<ResourceEnum>(item.Key, ignoreCase: true), item => item.Value);

    protected override void AddContent(QuestInfo info) => info.AddWorkers = new(workers);
}

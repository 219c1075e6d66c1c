using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Rewrites its quest's entry in the log.</summary>
public sealed class ChangeQuestLogNode(
    ushort id,
    int stage,
    string titleKey,
    string descriptionKey,
    string locationKey,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    /// <summary>What it writes. An empty text leaves the earlier one.</summary>
    internal LogInfo Entry { get; } = new(titleKey, descriptionKey, locationKey);

    protected override void AddContent(QuestInfo info) => info.Log = Entry;
}

using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Changes the quest's entry in the quest log.</summary>
public sealed class ChangeQuestLogNode(
    ushort id,
    int stage,
    string titleKey,
    string descriptionKey,
    string locationKey,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    /// <summary>The new texts. An empty text does not replace the previous one.</summary>
    internal LogInfo Entry { get; } = new(titleKey, descriptionKey, locationKey);

    protected override void AddContent(QuestInfo info) => info.Log = Entry;
}

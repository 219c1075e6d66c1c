using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Shows a dialogue and waits until the player selects an option.</summary>
public sealed class DialogueNode(
    ushort id,
    int stage,
    string npcKey,
    string npcID,
    bool npcIcon,
    IEnumerable<IOption> options,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    public IReadOnlyList<IOption> Options { get; } = [.. options];

    public override bool IsActive => true;

    protected override void AddContent(QuestInfo info) =>
        info.Dialogue = new DialogueInfo(npcKey, npcID, npcIcon, Options.Select(option => new DialogueOption(option)));
}

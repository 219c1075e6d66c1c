using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Shows a badge at the person who offers the quest until the quest continues.</summary>
public sealed class NotificationNode(ushort id, int stage, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.Notification = true;
}

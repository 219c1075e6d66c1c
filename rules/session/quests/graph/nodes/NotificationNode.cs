using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Draws the player's eye to its quest.</summary>
public sealed class NotificationNode(ushort id, int stage, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.Notification = true;
}

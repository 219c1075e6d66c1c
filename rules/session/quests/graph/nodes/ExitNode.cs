using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Completes the quest.</summary>
public sealed class ExitNode(ushort id, int stage, IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.State = QuestStateEnum.Complete;
}

using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Takes away what another node of its quest has put on a map.</summary>
public sealed class RemoveSpawnNode(ushort id, int stage, ushort targetNodeLocalID, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.Spawn = new SpawnInfo(targetNodeLocalID);
}

using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Removes the objects that another node of the same quest has placed on a map.</summary>
public sealed class RemoveSpawnNode(ushort id, int stage, ushort targetNodeLocalID, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) => info.Spawn = new SpawnInfo(targetNodeLocalID);
}

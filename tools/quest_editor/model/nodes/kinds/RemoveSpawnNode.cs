namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Takes away what another node of its quest has put on a map. The entity is that node's local id.</summary>
public interface IRemoveSpawnNode : INodeWithEntityID
{
    ModelItem<string?> EntityID { get; }
}

public sealed class RemoveSpawnNode(IdInfo ids) : NodeWithEntityID(ids), IRemoveSpawnNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.RemoveSpawn;
}

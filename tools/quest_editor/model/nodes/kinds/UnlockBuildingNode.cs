namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Unlocks one building of the town, or all of them.</summary>
public interface IUnlockBuildingNode : INodeWithEntityID
{
    ModelItem<string?> EntityID { get; }
}

public sealed class UnlockBuildingNode(IdInfo ids) : NodeWithEntityID(ids), IUnlockBuildingNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.UnlockBuilding;
}

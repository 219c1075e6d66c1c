namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Waits until the player has fought a battle against a certain squad.</summary>
public interface IBattleNode : IBattleBaseNode, INodeWithEntityID
{
    ModelItem<string?> EntityID { get; }
}

public sealed class BattleNode(IdInfo ids) : BattleBaseNode(ids), IBattleNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Battle;
    public ModelItem<string?> EntityID { get; } = new(null);

    public void SetEntityID(string? entityID) => EntityID.Set(entityID);

    public string? GetEntityID() => EntityID.Value;
}

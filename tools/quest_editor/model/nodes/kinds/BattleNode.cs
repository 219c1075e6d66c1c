namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Starts a battle against a certain squad, and waits for the result.</summary>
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

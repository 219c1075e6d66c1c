namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Waits until the player has fought a battle against any squad of a threat level.</summary>
public interface IBattleGenNode : IBattleBaseNode, INodeWithCount
{
    /// <summary>The value of a <see cref="Lib.Storage.Maps.ThreatLevelEnum"/>.</summary>
    ModelItem<int> DifficultyID { get; }
}

public sealed class BattleGenNode(IdInfo ids) : BattleBaseNode(ids), IBattleGenNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.BattleGen;
    public ModelItem<int> DifficultyID { get; } = new(0);

    public void SetCount(int count) => DifficultyID.Set(count);

    public int GetCount() => DifficultyID.Value;
}

namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Starts a battle against a random squad of a threat level, and waits for the result.</summary>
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

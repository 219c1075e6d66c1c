namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Waits for a battle against any squad of a threat level.</summary>
public interface IBattleGenNode : IBattleBaseNode
{
    /// <summary>The value of a <see cref="Lib.Storage.Maps.ThreatLevelEnum"/>.</summary>
    IReadOnlyModelItem<int> DifficultyID { get; }

    void SetDifficultyID(int id);
}

public sealed class BattleGenNode(Quests.IBattleGenNode target) : BattleBaseNode(target), IBattleGenNode
{
    public IReadOnlyModelItem<int> DifficultyID => target.DifficultyID;

    public void SetDifficultyID(int id) => target.DifficultyID.Set(id);
}

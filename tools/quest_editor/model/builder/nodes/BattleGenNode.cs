namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Starts a battle against a random squad of a threat level, and waits for the result.</summary>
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

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Waits for a fight against any squad of a threat level.</summary>
public interface IBattleGenNode : INode
{
    /// <summary>A <see cref="Shared.ThreatLevelEnum"/>.</summary>
    IReadOnlyModelItem<int> DifficultyID { get; }

    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<string?> EnrageKey { get; }

    void SetDifficultyID(int id);
    void SetBackgroundKey(string? key);
    void SetEnrageKey(string? key);
}

public sealed class BattleGenNode(Quests.IBattleGenNode target) : Node(target), IBattleGenNode
{
    public IReadOnlyModelItem<int> DifficultyID => target.DifficultyID;
    public IReadOnlyModelItem<string?> BackgroundKey => target.BackgroundKey;
    public IReadOnlyModelItem<string?> EnrageKey => target.EnrageKey;

    public void SetDifficultyID(int id) => target.DifficultyID.Set(id);

    public void SetBackgroundKey(string? key) => target.BackgroundKey.Set(key);

    public void SetEnrageKey(string? key) => target.EnrageKey.Set(key);
}

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Waits for a fight against a named squad.</summary>
public interface IBattleNode : INode
{
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<string?> EnrageKey { get; }

    void SetEntityID(string? id);
    void SetBackgroundKey(string? key);
    void SetEnrageKey(string? key);
}

public sealed class BattleNode(Quests.IBattleNode target) : Node(target), IBattleNode
{
    public IReadOnlyModelItem<string?> EntityID => target.EntityID;
    public IReadOnlyModelItem<string?> BackgroundKey => target.BackgroundKey;
    public IReadOnlyModelItem<string?> EnrageKey => target.EnrageKey;

    public void SetEntityID(string? id) => target.EntityID.Set(id);

    public void SetBackgroundKey(string? key) => target.BackgroundKey.Set(key);

    public void SetEnrageKey(string? key) => target.EnrageKey.Set(key);
}

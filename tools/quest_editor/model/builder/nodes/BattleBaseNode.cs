namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Base type of the nodes that wait for a battle. Each battle node has one transition for victory and one for defeat.</summary>
public interface IBattleBaseNode : INode
{
    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<string?> EnrageKey { get; }

    void SetBackgroundKey(string? key);
    void SetEnrageKey(string? key);
}

public abstract class BattleBaseNode(Quests.IBattleBaseNode target) : Node(target), IBattleBaseNode
{
    public IReadOnlyModelItem<string?> BackgroundKey => target.BackgroundKey;
    public IReadOnlyModelItem<string?> EnrageKey => target.EnrageKey;

    public void SetBackgroundKey(string? key) => target.BackgroundKey.Set(key);

    public void SetEnrageKey(string? key) => target.EnrageKey.Set(key);
}

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Starts a battle against a certain squad, and waits for the result.</summary>
public interface IBattleNode : IBattleBaseNode
{
    IReadOnlyModelItem<string?> EntityID { get; }

    void SetEntityID(string? id);
}

public sealed class BattleNode(Quests.IBattleNode target) : BattleBaseNode(target), IBattleNode
{
    public IReadOnlyModelItem<string?> EntityID => target.EntityID;

    public void SetEntityID(string? id) => target.EntityID.Set(id);
}

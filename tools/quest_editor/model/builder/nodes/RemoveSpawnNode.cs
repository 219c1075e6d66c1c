namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Takes away what another node of its quest has put on a map.</summary>
public interface IRemoveSpawnNode : INode
{
    /// <summary>The local id of that other node.</summary>
    IReadOnlyModelItem<string?> SpawnID { get; }

    void SetSpawnID(string? id);
}

public sealed class RemoveSpawnNode(Quests.IRemoveSpawnNode target) : Node(target), IRemoveSpawnNode
{
    public IReadOnlyModelItem<string?> SpawnID => target.EntityID;

    public void SetSpawnID(string? id) => target.EntityID.Set(id);
}

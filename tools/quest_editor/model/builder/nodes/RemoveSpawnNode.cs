namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Removes the map objects that another node of the quest has added.</summary>
public interface IRemoveSpawnNode : INode
{
    /// <summary>The local id of the AddSpawn node whose objects are removed.</summary>
    IReadOnlyModelItem<string?> SpawnID { get; }

    void SetSpawnID(string? id);
}

public sealed class RemoveSpawnNode(Quests.IRemoveSpawnNode target) : Node(target), IRemoveSpawnNode
{
    public IReadOnlyModelItem<string?> SpawnID => target.EntityID;

    public void SetSpawnID(string? id) => target.EntityID.Set(id);
}

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Unlocks one building of the town, or all of them.</summary>
public interface IUnlockBuildingNode : INode
{
    IReadOnlyModelItem<string?> BuildingID { get; }

    void SetBuildingID(string? id);
}

public sealed class UnlockBuildingNode(Quests.IUnlockBuildingNode target) : Node(target), IUnlockBuildingNode
{
    public IReadOnlyModelItem<string?> BuildingID => target.EntityID;

    public void SetBuildingID(string? id) => target.EntityID.Set(id);
}

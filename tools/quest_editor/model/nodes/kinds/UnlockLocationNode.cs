namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Unlocks, locks, shows or hides a location, or unlocks all locations.</summary>
public interface IUnlockLocationNode : INodeWithEntityID, INodeWithCount
{
    ModelItem<string?> EntityID { get; }

    /// <summary>A combination of <see cref="Shared.LocationFlag"/> values. <see cref="INodeWithCount.SetCount"/> changes it.</summary>
    IReadOnlyModelItem<int> LocationFlag { get; }
}

public sealed class UnlockLocationNode(IdInfo ids) : NodeWithEntityID(ids), IUnlockLocationNode
{
    private readonly ModelItem<int> locationFlag = new(0);

    public override NodeTypeEnum NodeType => NodeTypeEnum.UnlockLocation;
    public IReadOnlyModelItem<int> LocationFlag => locationFlag;

    public void SetCount(int count) => locationFlag.Set(count);

    public int GetCount() => locationFlag.Value;
}

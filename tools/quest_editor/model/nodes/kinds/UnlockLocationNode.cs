namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Opens, locks, shows or hides one location, or opens all of them.</summary>
public interface IUnlockLocationNode : INodeWithEntityID, INodeWithCount
{
    ModelItem<string?> EntityID { get; }

    /// <summary>A <see cref="Shared.LocationFlag"/>, changed by <see cref="INodeWithCount.SetCount"/>.</summary>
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

using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model;

/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public interface IResorceItemInfo
{
    float Value { get; }
    int ValueCap { get; }
    int StorageLevel { get; }
    int UpgradeCost { get; }
    bool IsNextExist { get; }
    int NextLevelCapacity { get; }
}

/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public interface IResourceItem
{
    ResourceEnum Type { get; }
    IReadOnlyModelItem<IResorceItemInfo?> ResourcesAmount { get; }
}

/// <summary>A resource in a store whose figures never change.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ResourceItemMock(ResourceEnum type) : ModelItem<IResorceItemInfo?>(null), IResourceItem
{
    public ResourceEnum Type => type;

    public IReadOnlyModelItem<IResorceItemInfo?> ResourcesAmount => this;

    public static ImmutableArray<ResourceEnum> GetAllResources() => OwnedResources.All;

    public sealed class InfoMock : IResorceItemInfo
    {
        public float Value { get; set; }
        public int ValueCap => 100;
        public int StorageLevel => 100;
        public int UpgradeCost => 100;
        public bool IsNextExist => true;
        public int NextLevelCapacity => 100;

        public static implicit operator float(InfoMock info) => info.Value;
    }
}

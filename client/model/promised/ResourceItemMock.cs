using System.Collections.Immutable;

namespace Brassfold.Cinderlot.Model;

/// <summary>The amount of a resource, and the level and capacity of its storage.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public interface IResorceItemInfo
{
    float Value { get; }
    int ValueCap { get; }
    int StorageLevel { get; }
    int UpgradeCost { get; }
    bool IsNextExist { get; }
    int NextLevelCapacity { get; }
}

/// <summary>A type of resource with its observable amount.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public interface IResourceItem
{
    ResourceEnum Type { get; }
    IReadOnlyModelItem<IResorceItemInfo?> ResourcesAmount { get; }
}

/// <summary>
/// A resource in a storage with a fixed capacity and level. The value must be set to an <see cref="InfoMock"/> before the object is used.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ResourceItemMock(ResourceEnum type) : ModelItem<ResourceItemMock.InfoMock?>(null), IResourceItem
{
    public ResourceEnum Type => type;

    public IReadOnlyModelItem<IResorceItemInfo?> ResourcesAmount => this;

    public int StorageMaxCapacity => Info.ValueCap;

    public float StorageFreeSpace => StorageMaxCapacity - Info.Value;

    public int StorageLevel => Info.StorageLevel;

    public int NextLevelCapacity => Info.NextLevelCapacity;

    private InfoMock Info => Value!;

    public static ImmutableArray<ResourceEnum> GetAllResources() => OwnedResources.All;

    public void Add(float amount)
    {
        if (amount < 0)
            throw new ArgumentException($"[ResourceItem.Add] Resource value cannot be negative. Resource type: {type}");

        Keep(Math.Clamp(Info.Value + amount, 0, StorageMaxCapacity));
    }

    public void Subtract(float amount)
    {
        if (Info.Value < amount)
        {
            throw new InvalidOperationException(
                "[ResourceItem.Subtract] Resource value cannot be negative. "
                + $"Resource type: {type} : {Info.Value}: subtract value {amount}");
        }

        Keep(Info.Value - amount);
    }

    /// <summary>Returns how much of this amount the storage still has room for.</summary>
    public float GetFitInValue(float value) => MathF.Round(Math.Min(value, StorageFreeSpace), 2);

    public override string ToString() => $"[ResourceItem] {type}: {Value}";

    private void Keep(float value)
    {
        Info.Value = value;
        InvokeOnChange();
    }

    public sealed class InfoMock : IResorceItemInfo
    {
        public float Value { get; set; }
        public int ValueCap => 100;
        public int StorageLevel => 100;
        public int UpgradeCost => 100;
        public bool IsNextExist => true;
        public int NextLevelCapacity => 100;

        public static implicit operator float(InfoMock info) => info.Value;

        public override string ToString() => $"{Value}";
    }
}

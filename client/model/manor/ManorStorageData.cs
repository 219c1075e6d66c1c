using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Manor;

public interface IStorageData
{
    ResourceEnum ResourceType { get; }
    IReadOnlyModelItem<int> CurrentLevel { get; }
    IReadOnlyModelItem<int> NextLevel { get; }
    IReadOnlyModelItem<int> CurrentLevelStorageCapacity { get; }
    IReadOnlyModelItem<int> NextLevelStorageCapacity { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IReadOnlyModelItem<IPrice> UpgradeCost { get; }

    void InitData(StorageLevel storage);
}

/// <summary>The level of a storage, as the server sends it at login and after an upgrade.</summary>
public sealed record StorageLevel(int Level, int Capacity, int NextLevelCapacity, bool IsMaxLevel, IPrice UpgradeCost);

/// <summary>The level, capacity and upgrade price of the storage of one resource.</summary>
public sealed class ManorStorageData(ResourceEnum resourceType) : IStorageData
{
    private readonly ModelItem<int> currentLevel = new(1);
    private readonly ModelItem<int> nextLevel = new(2);
    private readonly ModelItem<int> capacity = new(0);
    private readonly ModelItem<int> nextLevelCapacity = new(0);
    private readonly ModelItem<bool> isMaxLevel = new(false);

    // Before the server has sent the price, it is so high that the player cannot pay it.
    private readonly ModelItem<IPrice> upgradeCost = new(Price.Price.InHardCurrency(int.MaxValue));

    public ResourceEnum ResourceType { get; } = resourceType;
    public IReadOnlyModelItem<int> CurrentLevel => currentLevel;
    public IReadOnlyModelItem<int> NextLevel => nextLevel;
    public IReadOnlyModelItem<int> CurrentLevelStorageCapacity => capacity;
    public IReadOnlyModelItem<int> NextLevelStorageCapacity => nextLevelCapacity;
    public IReadOnlyModelItem<bool> IsMaxLevel => isMaxLevel;
    public IReadOnlyModelItem<IPrice> UpgradeCost => upgradeCost;

    public void InitData(StorageLevel storage)
    {
        currentLevel.Set(storage.Level);
        nextLevel.Set(storage.Level + 1);
        capacity.Set(storage.Capacity);
        nextLevelCapacity.Set(storage.NextLevelCapacity);
        upgradeCost.Set(storage.UpgradeCost);
        isMaxLevel.Set(storage.IsMaxLevel);
    }
}

namespace Brassfold.Cinderlot.Model.Manor;

public interface IManorItemInfoModel : INewNotificationEntity
{
    IStorageData StorageData { get; }
    ResourceEnum ResourceType { get; }
    IReadOnlyModelItem<int> WorkersCount { get; }
    IReadOnlyModelItem<int> MaxWorkers { get; }

    /// <summary>How much of the resource the building adds to its storage with each delivery.</summary>
    IReadOnlyModelItem<float> ProductionCount { get; }

    IReadOnlyModelItem<int> ProductionCapacity { get; }

    /// <summary>How much of the resource one worker adds to each delivery.</summary>
    float Efficacy { get; set; }

    /// <summary>
    /// Returns the time until the storage is full. It is zero if the storage is already full or the building has no workers.
    /// </summary>
    TimeSpan LeftToFill();

    void AddWorker();
    void RemoveWorker();
    void SetWorkersCount(int amount);
    void ShowUpgradeStorageDialog();
}

/// <summary>The storage of one resource, and the building of the manor that produces it. Arena tickets have only a storage.</summary>
public sealed class ManorItemInfoModel : IManorItemInfoModel
{
    private readonly IManorModelInternal manor;
    private readonly ModelItem<int> workersCount = new(0);
    private readonly ModelItem<int> maxWorkers = new(0);
    private readonly ModelItem<float> productionCount = new(0);

    public ManorItemInfoModel(ResourceEnum resourceType, IManorModelInternal manor)
    {
        this.manor = manor;
        StorageData = new ManorStorageData(resourceType);
        manor.AdsBoostActive.Bind(RecalculateProductionCount);
    }

    public IStorageData StorageData { get; }
    public ResourceEnum ResourceType => StorageData.ResourceType;
    public IReadOnlyModelItem<int> WorkersCount => workersCount;
    public IReadOnlyModelItem<int> MaxWorkers => maxWorkers;
    public IReadOnlyModelItem<float> ProductionCount => productionCount;
    public IReadOnlyModelItem<int> ProductionCapacity => StorageData.CurrentLevelStorageCapacity;
    public float Efficacy { get; set; }
    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Manor;
    public string EntityKey => ResourceType.ToString().ToLowerInvariant();

    private float PlainRate => Efficacy * workersCount;
    private float BoostedRate => PlainRate * (manor.AdsSpeedUpAmount + 1);

    public void AddWorker()
    {
        if (manor.FreeWorkers.Value < 1)
            throw new InvalidOperationException("Add workers button must be inactive! because no free workers!");

        manor.RemoveWorker(ResourceType);
        SetWorkersCount(workersCount + 1);
    }

    public void RemoveWorker()
    {
        if (workersCount == 0) throw new InvalidOperationException("delete workers button must be inactive! because no busy workers!");

        manor.AddWorker(ResourceType);
        SetWorkersCount(workersCount - 1);
    }

    public void SetWorkersCount(int amount)
    {
        workersCount.Set(amount);
        RecalculateProductionCount();
    }

    public void SetMaxWorkers(int amount) => maxWorkers.Set(amount);

    public void ShowUpgradeStorageDialog()
    {
        manor.SetStorageInfoData(StorageData);
        manor.ShowStorageUpgradeDialog();
    }

    public TimeSpan LeftToFill()
    {
        float missing = ProductionCapacity.Value - manor.Resources[ResourceType].Value;
        if (missing <= 0 || productionCount == 0) return TimeSpan.Zero;

        TimeSpan interval = manor.DeliveryTimer.Interval;
        TimeSpan elapsed = interval - manor.DeliveryTimer.TimeLeft;
        int boostedDeliveries = manor.AdsBoostActive.Value ? (int)((manor.AdsBoostTimer.TimeLeft + elapsed) / interval) : 0;
        float boostedAmount = Math.Min(missing, BoostedRate * boostedDeliveries);
        float deliveries = MathF.Ceiling(boostedAmount / BoostedRate + (missing - boostedAmount) / PlainRate);
        return TimeSpan.FromSeconds(Math.Max(0, interval.TotalSeconds * deliveries - elapsed.TotalSeconds));
    }

    private void RecalculateProductionCount() => productionCount.Set(manor.AdsBoostActive.Value ? BoostedRate : PlainRate);
}

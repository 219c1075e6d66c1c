using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Manor;

/// <summary>Provides the manor's workers, buildings and resources to the view-models.</summary>
public interface IManorModel : IPlayerResourcesModel
{
    IReadOnlyList<IManorItemInfoModel> ResourcesInfoObjects { get; }
    IReadOnlyModelItem<int> FreeWorkers { get; }
    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<int> WorkersAmount { get; }
    IReadOnlyModelItem<int> NextLevelWorkersAmount { get; }
    IReadOnlyModelItem<IPrice?> UpgradeCost { get; }
    IReadOnlyModelItem<IStorageData?> CurrentStorageData { get; }
    ITimerModel DeliveryTimer { get; }
    ITimerModel AdsBoostTimer { get; }
    IReadOnlyModelItem<bool> IsMaxValue { get; }
    IReadOnlyModelItem<bool> UpgradeInProgress { get; }
    IReadOnlyModelItem<bool> AdsBoostActive { get; }
    IReadOnlyModelItem<bool> AdsReady { get; }
    IReadOnlyModelItem<bool> AdsBoostInProgress { get; }

    /// <summary>How much a watched video increases the production of the manor. A value of 0.5 means 50 % more.</summary>
    float AdsSpeedUpAmount { get; }

    float AdsSpeedUpTime { get; }

    /// <summary>The time when the player can watch the next video for faster production.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    DateTime AdsTimeEnd { get; }

    void Leave();
    void DeliveryTimerTick();
    void ShowUpgradeBarracksDialog();
    void SpeedUpManorByAds();
    void ShowSpeedUpConfirmation();
    void UpgradeLevel();
    void ShowStorageUpgradeDialog();
    void SetStorageInfoData(IStorageData storage);
    void UpgradeCurrentStorage();
}

/// <summary>The methods of the manor that the client session and the manor's buildings call.</summary>
public interface IManorModelInternal : IManorModel
{
    /// <summary>Moves a worker from the building that produces this resource to the free workers.</summary>
    void AddWorker(ResourceEnum type);

    /// <summary>Moves a free worker to the building that produces this resource.</summary>
    void RemoveWorker(ResourceEnum type);

    void HandleUpdateResult(ManorLevel level);

    void SetStartData(
        ManorLevel level, TimerInitializeData deliveryTimer, float adsSpeedUpAmount, float adsSpeedUpTime,
        IReadOnlyDictionary<ResourceEnum, float> convertationRates);

    IManorItemInfoModel SetBuildingInfo(
        ResourceEnum buildingType, StorageLevel storage, int workers, int maxWorkers, float containedResourcesCount, float efficacy);

    void StoragePupmingSuccess(ResourceEnum storageType, StorageLevel storage);
    void DeliveryIntervalChange(TimeSpan interval);
    void AddMaxWorker(ResourceEnum resourceType, int workers);
    void SetAdsBoostTimer(TimerInitializeData adsBoostTimer);
    void SetAdsCooldown(string advertismentID, long cooldown, long globalCooldown);
    void OnSpeedupAdsResult();
}

/// <summary>The level of the manor, as the server sends it at login and after an upgrade.</summary>
public sealed record ManorLevel(int Level, int Workers, int NextLevelWorkers, bool IsMaxLevel, IPrice? UpgradeCost);

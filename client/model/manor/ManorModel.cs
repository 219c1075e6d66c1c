using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Manor;

/// <summary>Manages the manor, whose workers produce the player's resources. The server calculates the production.</summary>
public sealed partial class ManorModel : IManorModelInternal, INewNotificationEntitiesHolder, ITickable, ISoundEventSource
{
    private readonly IClient client;
    private readonly INestedStateMachine windows;
    private readonly ISoundManagerReceiver sounds;
    private readonly IWallet wallet;
    private readonly AdAvailability ads;
    private readonly TimerModel deliveryTimer;
    private readonly TimerModel adsBoostTimer;
    private readonly ModelItemList<ManorItemInfoModel> buildings;
    private readonly ModelItem<int> freeWorkers = new(0);
    private readonly ModelItem<int> level = new(1);
    private readonly ModelItem<int> workersAmount = new(0);
    private readonly ModelItem<int> nextLevelWorkersAmount = new(0);
    private readonly ModelItem<IPrice?> upgradeCost = new(null);
    private readonly ModelItem<IStorageData?> currentStorageData = new(null);
    private readonly PendingRequest upgradeInProgress;
    private readonly ModelItem<bool> isMaxLevel = new(false);
    private readonly ModelItem<bool> adsBoostActive = new(false);
    private readonly PendingRequest adsBoostInProgress;
    private int busyWorkers;

    public ManorModel(
        IClient client, INestedStateMachine windows, ISoundManagerReceiver sounds, IWallet wallet, IAdvertisement advertisement,
        IAdCooldownModelInternal adCooldown, TimeProvider clock)
    {
        this.client = client;
        upgradeInProgress = new(client);
        adsBoostInProgress = new(client);
        this.windows = windows;
        this.sounds = sounds;
        this.wallet = wallet;
        ads = new AdAvailability(advertisement, adCooldown);
        deliveryTimer = new TimerModel(clock);
        adsBoostTimer = new TimerModel(clock);
        foreach (ResourceEnum type in OwnedResources.All) resources.Add(type, new(0));
        buildings = new(resources.Keys.Order().Select(type => new ManorItemInfoModel(type, this)));
    }

    public IReadOnlyList<IManorItemInfoModel> ResourcesInfoObjects => buildings;
    public IReadOnlyModelItem<int> FreeWorkers => freeWorkers;
    public IReadOnlyModelItem<int> Level => level;
    public IReadOnlyModelItem<int> WorkersAmount => workersAmount;
    public IReadOnlyModelItem<int> NextLevelWorkersAmount => nextLevelWorkersAmount;
    public IReadOnlyModelItem<IPrice?> UpgradeCost => upgradeCost;
    public IReadOnlyModelItem<IStorageData?> CurrentStorageData => currentStorageData;
    public ITimerModel DeliveryTimer => deliveryTimer;
    public ITimerModel AdsBoostTimer => adsBoostTimer;
    public IReadOnlyModelItem<bool> IsMaxValue => isMaxLevel;
    public IReadOnlyModelItem<bool> UpgradeInProgress => upgradeInProgress;
    public IReadOnlyModelItem<bool> AdsBoostActive => adsBoostActive;
    public IReadOnlyModelItem<bool> AdsReady => ads.IsAvailable;
    public IReadOnlyModelItem<bool> AdsBoostInProgress => adsBoostInProgress;
    public float AdsSpeedUpAmount { get; private set; }
    public float AdsSpeedUpTime { get; private set; }
    public DateTime AdsTimeEnd => ads.ReadyTime;
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Manor;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => buildings;

    public void Tick() => adsBoostActive.Set(!adsBoostTimer.IsReady);

    public void SetStartData(
        ManorLevel level, TimerInitializeData deliveryTimer, float adsSpeedUpAmount, float adsSpeedUpTime,
        IReadOnlyDictionary<ResourceEnum, float> convertationRates)
    {
        this.convertationRates = convertationRates;
        AdsSpeedUpAmount = adsSpeedUpAmount;
        AdsSpeedUpTime = adsSpeedUpTime;
        busyWorkers = 0; // each building adds its workers again when it receives its new data
        SetLevel(level);
        this.deliveryTimer.Initialize(deliveryTimer);
    }

    public IManorItemInfoModel SetBuildingInfo(
        ResourceEnum buildingType, StorageLevel storage, int workers, int maxWorkers, float containedResourcesCount, float efficacy)
    {
        SetResources(buildingType, containedResourcesCount);
        ManorItemInfoModel building = BuildingOf(buildingType);
        building.Efficacy = efficacy;
        building.SetWorkersCount(workers);
        ChangeBusyWorkers(workers);
        building.StorageData.InitData(storage);
        building.SetMaxWorkers(maxWorkers);
        return building;
    }

    public void Leave() => windows.Event(ClosableState.CloseButton);

    public void ShowUpgradeBarracksDialog() => windows.Event(ManorEntryState.UpgradeBarracks);

    public void ShowStorageUpgradeDialog() => windows.Event(ManorEntryState.UpgradeManorStorage);

    public void ShowSpeedUpConfirmation() => windows.Event(ManorEntryState.SpeedUpConfirmation);

    public void AddWorker(ResourceEnum type)
    {
        ChangeBusyWorkers(-1);
        client.Session.RemoveWorkerFromBuilding(1, type);
    }

    public void RemoveWorker(ResourceEnum type)
    {
        ChangeBusyWorkers(1);
        client.Session.AddWorkerIntoBuilding(1, type);
    }

    public void AddMaxWorker(ResourceEnum resourceType, int workers)
    {
        ManorItemInfoModel building = BuildingOf(resourceType);
        building.SetMaxWorkers(building.MaxWorkers.Value + workers);
    }

    public void UpgradeLevel()
    {
        if (upgradeInProgress || upgradeCost.Value is not { } cost || !wallet.CanPay(cost)) return;

        upgradeInProgress.Set(true);
        wallet.ReserveWhile(upgradeInProgress, cost);
        client.Session.PumpManor();
    }

    public void HandleUpdateResult(ManorLevel level)
    {
        SetLevel(level);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.ManorHiring);
        upgradeInProgress.Set(false);
    }

    public void SetStorageInfoData(IStorageData storage) => currentStorageData.Set(storage);

    public void UpgradeCurrentStorage()
    {
        IStorageData storage = currentStorageData.Value ?? throw new InvalidOperationException("No storage is selected");
        if (upgradeInProgress || storage.UpgradeCost.Value is not { } cost || !wallet.CanPay(cost)) return;

        upgradeInProgress.Set(true);
        long spendId = wallet.Spend(new Payment(cost, Spendings.Manor.UpgradeStorageLevel));
        client.Session.UpgradeStorageLevel(storage.ResourceType, spendId);
    }

    public void StoragePupmingSuccess(ResourceEnum storageType, StorageLevel storage)
    {
        try
        {
            BuildingOf(storageType).StorageData.InitData(storage);
            sounds.RaiseEvent(this, AllSounds.Play.Downtown.BuildingUpgrade);
        }
        finally
        {
            upgradeInProgress.Set(false);
        }
    }

    public void DeliveryTimerTick()
    {
        if (client.IsSessionExist) client.Session.ManorTimerTick();
        deliveryTimer.Shift();
    }

    public void DeliveryIntervalChange(TimeSpan interval) =>
        deliveryTimer.Initialize(new TimerInitializeData(interval, deliveryTimer.TimeElapsed));

    public void SpeedUpManorByAds() => ads.Show(AdvertismentPlacement.ads_manor_speedup, () =>
    {
        adsBoostInProgress.Set(true);
        client.Session.SpeedUpManorByAds();
    });

    public void OnSpeedupAdsResult() => adsBoostInProgress.Set(false);

    public void SetAdsBoostTimer(TimerInitializeData adsBoostTimer) => this.adsBoostTimer.Initialize(adsBoostTimer);

    public void SetAdsCooldown(string advertismentID, long cooldown, long globalCooldown) =>
        ads.Update(advertismentID, cooldown, globalCooldown);

    private ManorItemInfoModel BuildingOf(ResourceEnum type) => buildings.First(building => building.ResourceType == type);

    private void SetLevel(ManorLevel reached)
    {
        level.Set(reached.Level);
        workersAmount.Set(reached.Workers);
        nextLevelWorkersAmount.Set(reached.NextLevelWorkers);
        freeWorkers.Set(workersAmount - busyWorkers);
        isMaxLevel.Set(reached.IsMaxLevel);
        upgradeCost.Set(reached.UpgradeCost);
    }

    private void ChangeBusyWorkers(int workers)
    {
        busyWorkers += workers;
        freeWorkers.Set(workersAmount - busyWorkers);
    }
}

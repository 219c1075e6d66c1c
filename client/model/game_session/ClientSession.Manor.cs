using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void PumpManor();
    void AddWorkerIntoBuilding(int count, ResourceEnum resourceType);
    void RemoveWorkerFromBuilding(int count, ResourceEnum resourceType);
    void ManorTimerTick();
    void UpgradeStorageLevel(ResourceEnum resourceType, long spendId);
    void SpeedUpManorByAds();
}

public sealed partial class ResponseHandlerModel
{
    public IManorModelInternal ManorModel => Get<IManorModelInternal>();
}

// This part handles the manor: its workers, its deliveries and its upgrades.
public sealed partial class ClientSession
{
    public void PumpManor() => Send(Calls.PumpManor);

    public void AddWorkerIntoBuilding(int count, ResourceEnum resourceType) =>
        Send(Calls.AddWorkerIntoBuilding, new Msg.ChangeWorkersCountData { Count = count, ResourceType = (int)resourceType });

    public void RemoveWorkerFromBuilding(int count, ResourceEnum resourceType) =>
        Send(Calls.RemoveWorkerFromBuilding, new Msg.ChangeWorkersCountData { Count = count, ResourceType = (int)resourceType });

    public void ManorTimerTick() => Send(Calls.ManorTimerTick);

    public void UpgradeStorageLevel(ResourceEnum resourceType, long spendId) =>
        ExecuteAsync(Calls.UpgradeStorageLevel, (int)resourceType).ContinueWithCallbacks(answer =>
        {
            var storage = (ResourceEnum)answer.StorageType;
            Models.ManorModel.StoragePupmingSuccess(storage, new StorageLevel(
                answer.CurrentLevel, answer.CurrentLevelCapacity, answer.NextLevelCapacity, answer.IsMaxLevel,
                PriceFactory.GetPrice(answer.StorageUpgardeCost)));
            ConfirmSpending(spendId, answer.SpendedResources, Spendings.Manor.UpgradeStorageLevel);
            ReportManorUpgrade(storage, answer.CurrentLevel);
        });

    public void SpeedUpManorByAds() => SendForAds(Calls.SpeedUpManorByAds);

    [RemotingMethod(nameof(Pushes.PumpingManorResult))]
    public void PumpingManorResult(Msg.ManorPumpingResponse result)
    {
        Models.ManorModel.HandleUpdateResult(new ManorLevel(
            result.CurrentLevel, result.CurrentLevelWorkersCount, result.NextLevelWorkersCount, result.IsMaxLevel,
            PriceFactory.FindPrice(result.UpgradePrice)));
        ChangeItemsContainer(Models.WarehouseModel, result.InventoryChanges);
        SubtractPrice(PriceFactory.GetPrice(result.SpendedResources));

        OxmireAnalytics.Report(() => new ProgressCityBuildingUpgrade(ProgressCityBuildingUpgrade.BuildingsEnum.manor, result.CurrentLevel));
        if (result.IsMaxLevel) OxmireAnalytics.Report(() => new ProgressBuildingMaxLevelReached("manor"));
    }

    [RemotingMethod(nameof(Pushes.ManorTick))]
    public void ManorTick(Msg.ManorTickResponse delivery)
    {
        AddResources(Amounts(delivery.AddedResources));
        ReportResources(EconomyPlayerGetResource.SourceEnum.manor, Amounts(delivery.AddedResources));
    }

    [RemotingMethod(nameof(Pushes.SpeedUpManorByAdsResult))]
    public void SpeedUpManorByAdsResult(Msg.AdBoostProductionResponce boost)
    {
        Models.ManorModel.OnSpeedupAdsResult();
        Models.ManorModel.SetAdsBoostTimer(boost.AdsBoostTimer);
        PassCooldown(boost.AdCooldowns, Models.ManorModel.SetAdsCooldown);
    }

    private void SetStartManorData(Msg.ManorStartData data, bool deviceFirstTimeLaunch)
    {
        IManorModelInternal manor = Models.ManorModel;
        var level = new ManorLevel(
            data.CurrentLevel, data.CurrentLevelWorkersCount, data.NextLevelWorkersCount, data.IsMaxLevel,
            PriceFactory.FindPrice(data.UpgradePrice));
        manor.SetStartData(
            level, data.DeliveryTimer, data.AdsSpeedUpAmount, data.AdsSpeedUpTime,
            data.ConvertationRates.ToDictionary(rate => (ResourceEnum)rate.Type, rate => rate.Count));
        // If the player has never had a production boost, the server sends no timer for it. The timer of another player who has used this
        // device must then be removed.
        manor.SetAdsBoostTimer(data.AdsBoostTimer is { } boost ? boost : TimerInitializeData.Expired);
        PassCooldown(data.AdCooldowns, manor.SetAdsCooldown);
        AddResources(Amounts(data.AddedResources));

        foreach (Msg.ManorBuildingInfoResponse info in data.BuildingsData)
        {
            var storage = new StorageLevel(
                info.Level, info.CurrentLevelCapacity, info.NextLevelCapacity, info.IsMaxValue, PriceFactory.GetPrice(info.UpgradeCost));
            IManorItemInfoModel building = manor.SetBuildingInfo(
                (ResourceEnum)info.BuildingType, storage, info.Workers, info.MaxWorkers, info.ContainedResourcesCount, info.Efficacy);

            // On a new device, the player's existing buildings must not get a marker for new ones.
            if (deviceFirstTimeLaunch && info.MaxWorkers > 0) Models.NewNotificationProvider.SetEntityDisplayed(building);
        }
    }
}

using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Price;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void BuyCar(string name, long spendId);
    void RenameCar(int index, string newName, long spendId);
    void ForceCarReturn(int index, int price, long spendId);
    void UnloadCar(int index);

    /// <summary>Requests that the server unload the car of the last expedition.</summary>
    /// <param name="onAnswer">
    /// Called after the response, whether the car was unloaded or not. All changes have been applied by then.
    /// </param>
    void TryUnloadCar(Action onAnswer);

    void UnloadWithExpandInventory(int index, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId);
    void DumpLoot(int carIndex);
    void DoubleReward(int carIndex);
    void AddFuelForHard(int hardAmount, int fuelAmount, long spendId);
    void AddFuelForAds();
}

public sealed partial class ResponseHandlerModel
{
    public IGarageModelInternal GarageModel => Get<IGarageModelInternal>();
}

// This part handles the garage, for example buying, naming and unloading cars, and getting fuel for the next trip.
public sealed partial class ClientSession
{
    public void BuyCar(string name, long spendId) =>
        ExecuteAsync(Calls.BuyCar, name).ContinueWithCallbacks(answer =>
        {
            Models.GarageModel.CarBought(answer.Name, PriceFactory.FindPrice(answer.BuyCarPrice));
            ConfirmSpending(spendId, answer.PriceForSubstruct, Spendings.Expedition.BuyCar);
            ReportServiceUsage(ServiceTypeEnum.car_buy, Models.GarageModel.AllCars.Count, answer.PriceForSubstruct);
        });

    public void RenameCar(int index, string newName, long spendId) =>
        ExecuteAsync(Calls.RenameCar, new(index, newName)).ContinueWithCallbacks(answer =>
        {
            Models.GarageModel.RenameCar(answer.Index, answer.NewName);
            ConfirmSpending(spendId, answer.PriceForSubstruct, Spendings.Expedition.RenameCar);
            ReportServiceUsage(ServiceTypeEnum.car_namechange, answer.Index, answer.PriceForSubstruct);
        });

    public void ForceCarReturn(int index, int price, long spendId) =>
        ExecuteAsync(Calls.ForceReturnCar, new(index, price))
            .ContinueWithCallbacks(answer =>
            {
                Models.GarageModel.CarFetched(answer.Index);
                ConfirmSpending(spendId, answer.Price, Spendings.Expedition.ForceCarReturn);
                OxmireAnalytics.Report(() => new EconomyTimerSkip(EconomyTimerSkip.TimerSkipPlaceEnum.merc_return));
            });

    public void UnloadCar(int index) => Send(Calls.UnloadCar, index);

    public void TryUnloadCar(Action onAnswer) => ExecuteAsync(Calls.TryUnloadCar).ContinueWithCallbacks(onAnswer);

    public void UnloadWithExpandInventory(int index, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId)
    {
        var request = new Msg.CarUnloadWithExpandInventoryRequest(
            index, upgradesQuantityNeeded.Select(tab => new Msg.ExpandInventoryRequest((int)tab.Key, tab.Value)));
        ExecuteAsync(Calls.UnloadWithExpandInventory, request)
            .ContinueWithCallbacks(answer =>
            {
                ConfirmExpansions(answer.ExpandInventoryResponse, spendId);
                UnloadCarResult(answer.CarUnloadResponse);
            });
    }

    public void DumpLoot(int carIndex) => Send(Calls.DumpLoot, carIndex);

    public void DoubleReward(int carIndex) => SendForAds(Calls.DoubleReward, carIndex);

    public void AddFuelForHard(int hardAmount, int fuelAmount, long spendId) =>
        ExecuteAsync(Calls.AddFuelForHard, new(hardAmount, fuelAmount))
            .ContinueWithCallbacks(answer =>
            {
                var charged = Price.Price.InHardCurrency(answer.HardAmount);
                Models.WalletModel.ConfirmSpending(spendId, new Payment(charged, Spendings.Expedition.AddFuelForHard));
                Models.PlayerResourcesModel.AddResources(ResourceEnum.Fuel, answer.AddedFuel, force: true);
                Models.GarageModel.FuelRewardResponse();
            });

    public void AddFuelForAds() => SendForAds(Calls.AddFuelForAds);

    [RemotingMethod(nameof(Pushes.UnloadCarResult))]
    public void UnloadCarResult(Msg.CarUnloadResponse result)
    {
        UnreserveCar(result.Index);
        ReportCraftMaterial(EconomyGetCraftMaterial.CraftMaterialSourceEnum.grind, result.ItemsHolderChangeMessage);
        ChangeItemsContainer(Models.WarehouseModel, result.ItemsHolderChangeMessage);

        KeyValuePair<int, int>[] load = [new((int)CurrencyEnum.Soft, result.Soft), new((int)CurrencyEnum.Exp, result.Exp)];
        KeyValuePair<int, int>[] earned = Array.FindAll(load, currency => currency.Value > 0);
        AddCurrencies(earned);

        ReportCurrency(EconomyPlayerGetCurrency.SourceEnum.grind, earned);
    }

    /// <summary>Does nothing, because this client never requests to throw away the whole load of a car.</summary>
    [RemotingMethod(nameof(Pushes.UnloadWithRemoveLootResult))]
    public void UnloadWithRemoveLootResult(int carIndex)
    {
    }

    [RemotingMethod(nameof(Pushes.DoubleRewardResult))]
    public void DoubleRewardResult(Msg.DoubleRewardResult totals)
    {
        ICarTrunkInternal trunk = Models.GarageModel.allCars[totals.CarIndex].Trunk;
        trunk.AddSoft(totals.Soft - trunk.Soft.Value);
        trunk.AddExp(totals.Exp - trunk.Exp.Value);
        trunk.SetDoubled();
        Models.GarageModel.DoubleRewardResponse();
        PassCooldown(totals.DoubleRewardAdsTime, Models.GarageModel.DoubleRewardAdsAvailabilityTimeUpdate);
    }

    [RemotingMethod(nameof(Pushes.AddFuelForAdsResult))]
    public void AddFuelForAdsResult(Msg.FuelForAdsResponse result)
    {
        Models.PlayerResourcesModel.AddResources(ResourceEnum.Fuel, result.Amount, force: true);
        Models.GarageModel.FuelRewardResponse();
        PassCooldown(result.FuelForAdsNextDate, Models.GarageModel.FuelForAdsAvailabilityTimeUpdate);
    }

    private void SetStartGarageData(Msg.GarageStartData data)
    {
        IGarageModelInternal garage = Models.GarageModel;
        garage.SetStartData([.. data.CurrentCars.Select(ToCar)], data.CarsStats.KeyedBy<CarStatsEnum, int>(), new GarageTerms
        {
            BuyCarPrice = PriceFactory.FindPrice(data.BuyCarPrice),
            RenamePrice = PriceFactory.FindPrice(data.RenamePrice),
            MinReturnTime = data.MinReturnTime,
            ReturnTimeCost = data.ReturnTimeCost,
            FuelTankAdsThreshold = data.FuelTankAdsThreshold,
            CarNamePrefixes = [.. data.CarNamePrefixes],
            CarNameSuffixes = [.. data.CarNameSuffixes],
        });

        Models.UpgradeCarWindowModel.SetStartData(data.StatLevels.KeyedBy<CarStatsEnum, int>());

        PassCooldown(data.FuelForAdsNextDate, garage.FuelForAdsAvailabilityTimeUpdate);
        PassCooldown(data.DoubleRewardAdsTime, garage.DoubleRewardAdsAvailabilityTimeUpdate);
    }

    private PlayerCar ToCar(Msg.CarResponse car, int index) => new(
        car.Name,
        index,
        new CarTrunk(car.Trunk.Select(ItemFactory.GetItem), car.Soft, car.Exp, car.RewardDoubled),
        (CarState)car.CarState,
        ConvertToLocalTime(car.ReturningTime),
        [.. car.ReservedHeroes.Select(ToHero)]);

    /// <summary>Makes a car available again. Its heroes recover and return to the tavern.</summary>
    private void UnreserveCar(int index)
    {
        List<Hero> crew = Models.GarageModel.UnreserveCar(index);
        foreach (Hero hero in crew) hero.ResetHealth();
        Models.TavernModel.AddHeroesToFree(crew);
    }
}

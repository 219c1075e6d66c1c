using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Map;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void GoOnMap(string locationKey, int carIndex, IReadOnlyList<ulong> heroes);
    void StartMovingOnMap(IEnumerable<Int2> path);

    /// <summary>Reports how many cells of its path the car has driven since the last report.</summary>
    void StopMovingOnMap(int pathIndex);

    void StartFight();
    void StartQuestFight();
    void Recall();
    void PushCarToDowntown(IEnumerable<Int2> pathForRecallChip);
    void EvacuateForPayment();
    void EvacuateForAds();
    void DistillFuel(string sourceItemKey);
    void DistillFuelToComplete();
    void Recreate();
}

public sealed partial class ResponseHandlerModel
{
    public IMapModelInternal MapModel => Get<IMapModelInternal>();
    public ILocationsModelInternal LocationsModel => Get<ILocationsModelInternal>();
}

// This part handles an expedition, from the departure to the return.
public sealed partial class ClientSession
{
    /// <summary>The key of the location that was loaded last.</summary>
    private string LocationKey { get; set; } = "";

    private PlayerCar CarOnMap => Models.MapModel.CarOnMap ?? throw new InvalidOperationException("No car is on the map");

    public void GoOnMap(string locationKey, int carIndex, IReadOnlyList<ulong> heroes) =>
        Send(Calls.GoOnMap, new Msg.GoOnMapRequest(locationKey, carIndex, heroes));

    public void StartMovingOnMap(IEnumerable<Int2> path) => Send(Calls.StartMovingOnMap, MapFactory.ToMessage(path));

    public void StopMovingOnMap(int pathIndex) => Send(Calls.StopMovingOnMap, pathIndex);

    public void StartFight() => Send(Calls.StartFight);

    public void StartQuestFight() => Send(Calls.StartQuestFight);

    public void Recall() => Send(Calls.Recall);

    public void PushCarToDowntown(IEnumerable<Int2> pathForRecallChip) =>
        Send(Calls.PushCarToDowntown, MapFactory.ToMessage(pathForRecallChip));

    public void EvacuateForPayment() => Send(Calls.EvacuateForPayment);

    public void EvacuateForAds() => SendForAds(Calls.EvacuateForAds);

    public void DistillFuel(string sourceItemKey) => Send(Calls.DistillFuel, new Msg.DistillFuelRequest(sourceItemKey));

    public void DistillFuelToComplete() => Send(Calls.DistillFuelToComplete);

    public void Recreate() => Send(Calls.Recreate);

    [RemotingMethod(nameof(Pushes.GoOnMapResult))]
    public void GoOnMapResult(Msg.GoOnMapResponse result)
    {
        Models.GarageModel.ReserveCar(result.CarIndex, Models.TavernModel.RemoveHeroesFromFreeHeroes(result.SelectedHeroes));
        if (PriceFactory.FindPrice(result.SubstructFuel) is { } fuel) SubtractPrice(fuel);
        SetMap(result.MapInfoResponse);
    }

    [RemotingMethod(nameof(Pushes.StartCarPushing))]
    public void StartCarPushing(Msg.CarPushingResponse result) =>
        Models.GarageModel.StartCarPushing(result.Index, ConvertToLocalTime(result.ReturningTime));

    [RemotingMethod(nameof(Pushes.CarReturned))]
    public void CarReturned(int fuelLeft) => StoreFuel(fuelLeft);

    /// <summary>Applies the response to an evacuation, whether the player has paid with an item or watched a video for it.</summary>
    [RemotingMethod(nameof(Pushes.EvacuateForPaymentResult))]
    public void EvacuateForPaymentResult(Msg.EvacuateForPaymentResponse result)
    {
        PassCooldown(result.Cooldowns, Models.MapModel.AdsAvailabilityTimeUpdate);
        foreach ((int currency, int amount) in result.SubtractedCurrencies)
            Models.PlayerCurrenciesModel.Substruct((CurrencyEnum)currency, amount);
        foreach ((int resource, float amount) in result.SubtractedResources) SubtractResource((ResourceEnum)resource, amount);
        ChangeItemsContainer(Models.WarehouseModel, result.InventoryTakeResult);
        StoreFuel(result.FuelAdded);
    }

    /// <summary>Does nothing, because <see cref="EvacuateForPaymentResult"/> receives all changes.</summary>
    [RemotingMethod(nameof(Pushes.EvacuateForAdsResult))]
    public void EvacuateForAdsResult()
    {
    }

    [RemotingMethod(nameof(Pushes.DistillFuelResult))]
    public void DistillFuelResult(Msg.DistillFuelResponse result) =>
        Refuel(result.CarIndex, result.FuelAdded, result.CarTrunkTakeResult, result.WarehouseTakeResult);

    [RemotingMethod(nameof(Pushes.DistillFuelToCompleteResult))]
    public void DistillFuelToCompleteResult(Msg.DistillFuelToCompleteResponse result) =>
        Refuel(result.CarIndex, result.FuelAdded, result.CarTrunkTakeResult, result.WarehouseTakeResult);

    [RemotingMethod(nameof(Pushes.RecreateResult))]
    public void RecreateResult(Msg.RecreateResponse result)
    {
        Models.MapModel.RecreateDone();
        CarOnMap.SetHeroesHealth(result.HeroesHealth.ToDictionary(hero => hero.Key, decimal (hero) => hero.Value));
        ChangeItemsContainer(Models.WarehouseModel, result.InventoryTakeResult);
    }

    private void SetLocationsStartData(Msg.PlayerInitData playerData, bool deviceFirstTimeLaunch) => Models.LocationsModel.Init(
        playerData.LocationsCount, [.. playerData.LocationsResponse.Select(open => MapFactory.GetLocation(open, !deviceFirstTimeLaunch))]);

    private void SetMapStartData(Msg.Map map, IEnumerable<Msg.DungeonBackgroundResponse> backgrounds)
    {
        Models.MapModel.SetStartData(
            map.RecreateRequiredItemKey,
            [.. backgrounds.Select(row => new MapCombatBackground(row.LocationKey, row.BackgroundKey))],
            map.OnMap);
        if (map.OnMap) SetMap(map.MapInfoResponse);
    }

    private void SetMap(Msg.MapInfoResponse info)
    {
        IMapModelInternal map = Models.MapModel;
        LocationKey = info.Key;
        Models.GarageModel.SetExpeditionCarIndex(info.CarOnMapIndex);
        Models.LootSyncModel.SetTrunkCapacity(Models.GarageModel.CarsStats[CarStatsEnum.Trunk].Value);
        if (info.NextAdsReturn is { } cooldown) PassCooldown(cooldown, map.AdsAvailabilityTimeUpdate);
        map.SetStartCarFuel(info.FuelInCar);
        map.SetEvacuationPrice(PriceFactory.FindPrice(info.EvacuationPrice));

        // The location must be set last, because its listeners may continue the game at once.
        map.SetMapData(
            MapFactory.GetDrawParams(info.Key, info.LocationSettings),
            info.MovementCost,
            info.CarOnMapIndex,
            MapFactory.ToCell(info.PlayerPosition),
            info.Monsters.Select(MapFactory.GetChip),
            info.Quests.Select(MapFactory.GetChip));
    }

    /// <summary>Returns the remaining fuel to the manor's store, up to the store's capacity.</summary>
    private void StoreFuel(float amount)
    {
        if (amount > 0) Models.PlayerResourcesModel.AddResources(ResourceEnum.Fuel, amount, force: false);
    }

    private void Refuel(int carIndex, int fuel, Msg.ItemsHolderChangeMessage? fromTrunk, Msg.ItemsHolderChangeMessage? fromWarehouse)
    {
        Models.MapModel.DistillFuelCompleted();
        Models.MapModel.AddFuel(fuel);
        Models.MapModel.SetDistilledFuel(fuel);
        ChangeItemsContainer(Models.GarageModel.allCars[carIndex], fromTrunk);
        ChangeItemsContainer(Models.WarehouseModel, fromWarehouse);
    }

    private void ApplyQuestSpawns(Msg.Spawns spawns)
    {
        // Old persons, objects and monsters of the quest are removed before new ones are added, because a new one may have the ID of a
        // removed one.
        Models.MapModel.RemoveChips(spawns.Removed);
        Models.MapModel.SetChips([.. spawns.Interactives.Select(MapFactory.GetChip)], [.. spawns.Monsters.Select(MapFactory.GetChip)]);
    }

    private void ApplyQuestLocations(IEnumerable<Msg.LocationResponse> openLocations)
    {
        List<Location> open = [.. openLocations.Select(location => MapFactory.GetLocation(location, isNew: true))];
        string[] discovered = [.. Models.LocationsModel.GetUncknownLocations(open).Select(location => location.Key)];
        Models.LocationsModel.UpdateLocations(open);
        Models.VantorelleEventHandler.UpdateLocations(discovered);
    }

    /// <summary>
    /// Moves the car as the quest requires. If the target has a key, the car moves to the location with this key. Otherwise it moves to
    /// another cell of the current location, or stays where it is if the cell is (0, 0).
    /// </summary>
    private void ApplyQuestMove(Msg.MapInfoResponse target)
    {
        if (target.Key != "")
        {
            Models.MapModel.TurnOnLoadingState();
            SetMap(target);
        }
        else if (MapFactory.ToCell(target.PlayerPosition) is var cell and not (0, 0))
        {
            Models.MapModel.TeleportPlayer(cell);
        }
    }
}

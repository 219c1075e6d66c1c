using Brassfold.Cinderlot.Lib.Model.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Starts expeditions and creates their maps.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.GoOnMap))]
    public void GoOnMap(Msg.GoOnMapRequest request)
    {
        Garage garage = modelPlayer.Garage;
        Car car = garage.GetCar(request.CarIndex);
        if (car.State != CarState.Free) throw new InvalidOperationException($"Car isn't free! car index - {request.CarIndex}!");
        if (modelPlayer.Map.OnMap) throw new InvalidOperationException("The player is already on the map");

        Location location = garage.GetLocation(request.LocationKey);
        int stepCost = MapHelper.MovementCost(location.Key, location.MovementCost, garage.Stats[CarStatsEnum.Engine]);
        if ((int)StoredFuel < stepCost + location.TravelCost)
            throw new InvalidOperationException($"Not enough resources for travel on {location.Key}!");

        List<Hero> crew = modelPlayer.PickCrew(request.Heroes);
        if (crew.Count > Squads.Size) throw new InvalidOperationException($"A car seats no more than {Squads.Size} heroes");

        car.Trunk.Items.SetWeight(garage.Stats[CarStatsEnum.Trunk]);
        int loaded = Math.Min(garage.Stats[CarStatsEnum.Fuel], (int)StoredFuel);
        Msg.PriceMessage? paid = PayForFuel(loaded);
        modelPlayer.ReserveHeroes(car, crew, CarState.WaitForUnload);
        SetMap(location, request.CarIndex, loaded - location.TravelCost);

        Msg.MapInfoResponse map = MapMessagesFactory.GetMapInfoResponse(modelPlayer.Map.GetLast(), modelPlayer.AdCooldowns, stuff);
        Send(Pushes.GoOnMapResult, new Msg.GoOnMapResponse(map, paid, request.Heroes, request.CarIndex));

        // The client must receive the map first. Otherwise, it would ignore the objects and battles that the quests add.
        AnnounceLocation();
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fuel, location.TravelCost);
    }

    /// <summary>Takes the fuel from the player's store. Players do not pay until the manor, which produces fuel, is open.</summary>
    private Msg.PriceMessage? PayForFuel(int amount)
    {
        if (modelPlayer.Downtown.Buildings[BuildingType.Manor].Locked) return null;

        Price price = PriceFactory.Create(ResourceEnum.Fuel, amount);
        wallet.Pay(price, "");
        return PriceMessageFactory.Create(price);
    }

    /// <summary>If the player's A/B test group starts on the map, places him on the first location with a full tank.</summary>
    private void InitStartLocation()
    {
        if (!modelPlayer.ABTesting.Ftue1.IsTutorialFtueNew) return;

        Garage garage = modelPlayer.Garage;
        Car car = garage.Cars[0];
        Location location = garage.AvailableLocations[0];
        car.Trunk.Items.SetWeight(garage.Stats[CarStatsEnum.Trunk]);
        modelPlayer.ReserveHeroes(car, [.. modelPlayer.Heroes.Take(Squads.Size)], CarState.WaitForUnload);
        location.SetUnlocked(true);
        SetMap(location, carIndex: 0, garage.Stats[CarStatsEnum.Fuel]);

        // The changes of the quests are not pushed to the client, because it is still logging in. It receives the state of the quests with
        // the snapshot.
        modelPlayer.Quests.LocationEntered(location.Key, new SquadInfo(car.ReservedHeroes));
    }

    /// <summary>Replaces a map that no longer matches its location, and moves the car close to the exit.</summary>
    private void ResetMap()
    {
        // The map is replaced even if its location is locked. A quest may have locked it after the player had entered, and he must still be
        // able to log in.
        MapInfo old = modelPlayer.Map.GetLast();
        SetMap(modelPlayer.Garage.FindLocation(old.Key)!, old.CurrentCarIndex, old.CurrentFuel);
        AnnounceLocation();
        MapInfo map = modelPlayer.Map.GetLast();
        map.PlayerPosition = map.FindSafePlayerPosition();
    }

    /// <summary>Creates a new map with its objects, and moves the car there.</summary>
    private void SetMap(Location location, int carIndex, int carFuel)
    {
        Msg.LocationSettingsResponse settings = MapMessagesFactory.GetLocationSettings(location.Key, stuff);
        var map = new MapInfo(
            location.Key, carFuel, carIndex, location.MovementCost, settings.StartPlayerPosition.ToCell(), settings);

        // The opponent selected on the old map must not be fought on this one. A running battle keeps its opponent, because it could never
        // end otherwise.
        if (modelPlayer.Battle.BattleState != BattleStateEnum.Map) ForgetOpponent();
        modelPlayer.Map.OnMap = true;
        modelPlayer.Map.MapInfo = map;

        // The assignment above can advance quests, which may already have placed some of their objects on the map. These must not be placed
        // a second time.
        HashSet<uint> placed = [.. map.GetAllChips.Select(chip => chip.SpawnerID)];
        Spawn[] spawns =
            [.. modelPlayer.Quests.GetSpawns(location.Key, immediate: false).Where(spawn => !placed.Contains(spawn.SpawnerID))];
        modelPlayer.Quests.MarkSpawnsPlaced(location.Key);

        var placer = new ChipPlacer(map, modelPlayer.Random);
        map.AddChips(placer.GenerateQuestChips(spawns, immediate: false));
        IEnumerable<DungeonMobSquadsTable> squads = stuff.Get<DungeonMobSquadsTable>().WithKey(location.Key).OrderBy(_ => random.Next());
        map.AddChips(placer.GenerateMonsters(stuff.Get<DungeonsTable>().Row(location.Key), squads));
    }

    private void AnnounceLocation()
    {
        MapInfo map = modelPlayer.Map.GetLast();
        SetLocationEntered(map.Key, new SquadInfo(modelPlayer.Garage.CarOf(map).ReservedHeroes));
    }

    private void ImmediateSpawnQuestChips(IEnumerable<Spawn> spawns)
    {
        MapInfo map = modelPlayer.Map.GetLast();
        map.AddChipsReplacing(new ChipPlacer(map, modelPlayer.Random).GenerateQuestChips(spawns, immediate: true));
    }
}

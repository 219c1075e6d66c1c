namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Manages the player's cars, the stats that all cars share, and the locations.</summary>
public sealed class Garage
{
    private readonly List<Car> cars = [];

    /// <summary>Creates a garage without cars or upgrades. All locations are locked.</summary>
    public Garage(IStuff stuff, ABTesting abTesting)
    {
        CarStruct car = stuff.GlobalVariables.Car;
        Stats = new()
        {
            [CarStatsEnum.Engine] = car.BaseFuelEfficiency,
            [CarStatsEnum.Fuel] = car.BaseFuelTank,
            [CarStatsEnum.Sight] = car.BaseLineOfSight,
            [CarStatsEnum.Trunk] = car.BaseTrunk,
        };
        StatLevels = Stats.Keys.ToDictionary(stat => stat, _ => 0);
        RenamePrice = PriceFactory.Create(stuff.Get<StuffService>().Row(ServiceTypeEnum.car_namechange));
        AvailableLocations =
        [
            .. stuff.Get<DungeonsTable>().Select(row =>
                new Location(row.Key, row.TravelCost, row.MovementCost, FactionsOf(row.Key, stuff, abTesting), isLocked: true, row.Hidden)),
        ];
    }

    /// <summary>Raised after a car was added, with the car and its index in <see cref="Cars"/>.</summary>
    public event Action<Car, int>? OnCarAdded;

    /// <summary>
    /// The player's cars. They are never removed or reordered, because other saved data refers to a car by its index in this list.
    /// </summary>
    public IReadOnlyList<Car> Cars => cars;

    public Dictionary<CarStatsEnum, int> Stats { get; }

    public Dictionary<CarStatsEnum, int> StatLevels { get; }

    public Price.Price RenamePrice { get; }

    /// <summary>All locations of the game, including locked and hidden ones.</summary>
    public IReadOnlyList<Location> AvailableLocations { get; }

    public bool AllLocationsUnlocked { get; private set; }

    /// <summary>The locations that the player can see and enter.</summary>
    public IEnumerable<Location> OpenLocations => AvailableLocations.Where(location => !location.IsHidden && MayEnter(location));

    /// <summary>Adds the two cars that every player has at the start.</summary>
    public void InitDefaultData(IStuff stuff, IdGenerator idGenerator)
    {
        AddCar(new Car(FreeCarNames.First, stuff.GlobalVariables.Car.BaseTrunk, idGenerator));
        AddCar(new Car(FreeCarNames.Second, stuff.GlobalVariables.Car.BaseTrunk, idGenerator));
    }

    public void AddCar(Car car)
    {
        cars.Add(car);
        OnCarAdded?.Invoke(car, cars.Count - 1);
    }

    /// <summary>Finds a car by its index, which normally comes from a client.</summary>
    public Car GetCar(int carIndex) => cars.ElementAtOrDefault(carIndex)
        ?? throw new ArgumentOutOfRangeException(nameof(carIndex), $"Car index you try get {carIndex}, all cars count {cars.Count}");

    /// <summary>Finds the car that is on the map or was there last.</summary>
    public Car CarOf(MapInfo map) => cars.ElementAtOrDefault(map.CurrentCarIndex)
        ?? throw new InvalidOperationException($"Can't find car with index {map.CurrentCarIndex}");

    public Location? FindLocation(string key) => AvailableLocations.FirstOrDefault(location => location.Key == key);

    /// <summary>Returns the location. Throws an exception if the player may not enter it.</summary>
    public Location GetLocation(string key)
    {
        Location location = FindLocation(key) ?? throw new InvalidOperationException($"Location {key} isn't available!");
        return MayEnter(location) ? location : throw new InvalidOperationException($"Location {key} isn't unlocked!");
    }

    public void UpdateLocationStatus(string locationID, LocationFlag flags)
    {
        Location location = FindLocation(locationID) ?? throw new InvalidOperationException(
            $"Unable to update location status. Location not found. Location: {locationID} Status: {(int)flags}");
        location.UpdateLocationStatus(flags);
    }

    public void UpdateLocationStatus(IEnumerable<KeyValuePair<string, int>> statuses)
    {
        foreach ((string locationID, int flags) in statuses)
            UpdateLocationStatus(locationID, (LocationFlag)flags);
    }

    public void SetUnlocked(string locationID, bool unlocked)
    {
        Location location = FindLocation(locationID) ?? throw new InvalidOperationException(
            $"Unable to update location lock. Location not found. Location: {locationID} Unlocked: {unlocked}");
        location.SetUnlocked(unlocked);
    }

    /// <summary>Unlocks all locations permanently, regardless of their own locks.</summary>
    public void UnlockAll() => AllLocationsUnlocked = true;

    private bool MayEnter(Location location) => AllLocationsUnlocked || !location.IsLocked;

    private static string[] FactionsOf(string locationKey, IStuff stuff, ABTesting abTesting)
    {
        string? balance = MonsterSquads.BalanceSuffix(abTesting);
        Table<MonsterSquadTable> squads = stuff.Get<MonsterSquadTable>(balance);
        Table<MonsterParamTable> monsters = stuff.Get<MonsterParamTable>(balance);
        return
        [
            .. stuff.Get<DungeonMobSquadsTable>().WithKey(locationKey)
                .SelectMany(row => squads.WithKey(row.SquadKey))
                .SelectMany(squad => squad.Monsters)
                .Select(key => monsters.Find(key)?.Faction ?? "")
                .Where(faction => faction != "")
                .Distinct(),
        ];
    }
}

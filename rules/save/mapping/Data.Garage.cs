namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Garage LoadGarage(Save.V16.Garage record, Player player, IStuff stuff)
    {
        var garage = new Garage(stuff, player.ABTesting);
        foreach ((CarStatsEnum stat, int level) in ByName<CarStatsEnum>(record.StatLevels))
        {
            garage.StatLevels[stat] = level;
            garage.Stats[stat] +=
                stuff.Get<CraftCarUpgradeTable>().Where(row => row.UpgradeType == stat && row.Level <= level).Sum(row => row.UpgradeAmount);
        }

        if (record.Cars.Count == 0) garage.InitDefaultData(stuff, player.IdGenerator);
        foreach (Save.V16.Car car in record.Cars)
        {
            garage.AddCar(new Car(
                car.Name, maxWeight: garage.Stats[CarStatsEnum.Trunk], player.IdGenerator,
                reservedHeroes: LoadHeroes(car.ReservedHeroes, stuff, player.Random), items: ItemsFactory.GetItems(car.Loot, stuff),
                car.Soft, car.Exp, car.ReturningTime, (CarState)car.State, car.RewardDoubled));
        }

        foreach ((string key, int flags) in record.LocationAvailable)
        {
            if (garage.FindLocation(key) is { } location) location.UpdateLocationStatus((LocationFlag)flags);
            else UnknownKeys.Add("location", key);
        }

        if (record.AllLocationAvailable) garage.UnlockAll();
        return garage;
    }

    private static Save.V16.Garage StoreGarage(Garage garage, IStuff stuff) => new()
    {
        Cars = { garage.Cars.Select(StoreCar) },
        StatLevels = { ByNumber(garage.StatLevels) },
        AllLocationAvailable = garage.AllLocationsUnlocked,

        // Saves only the locations whose availability has changed for the player. For all others, the value is read from the current table
        // at each login.
        LocationAvailable =
        {
            garage.AvailableLocations
                .Where(location => !location.IsLocked || location.IsHidden != stuff.Get<DungeonsTable>().Row(location.Key).Hidden)
                .ToDictionary(location => location.Key, location => (int)location.GetFlag()),
        },
    };

    private static Save.V16.Car StoreCar(Car car) => new()
    {
        Name = car.Name,
        State = (int)car.State,
        ReturningTime = car.ReturningTime,
        ReservedHeroes = { car.ReservedHeroes.Select(ConvertHeroToSave) },
        Loot = { ItemsFactory.GetItems(car.Trunk.Items.Items) },
        Soft = car.Trunk.Soft,
        Exp = car.Trunk.Exp,
        RewardDoubled = car.Trunk.Doubled,
    };
}

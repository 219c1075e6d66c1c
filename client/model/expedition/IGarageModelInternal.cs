using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>The members of the garage that the client session and the map use.</summary>
public interface IGarageModelInternal : IGarageModel
{
    ModelItemList<PlayerCar> allCars { get; }

    void SetStartData(List<PlayerCar> cars, IReadOnlyDictionary<CarStatsEnum, int> carsStats, GarageTerms terms);

    void CarBought(string name, IPrice? newBuyCarPrice);
    void RenameCar(int carIndex, string newName);
    void UpgradeCar(CarStatsEnum type, int newValue);

    void ReserveCar(int carIndex, List<Hero> heroes);
    void StartCarPushing(int carIndex, long time);
    void SetCarOnMission(int carIndex, List<Hero> heroes, long returningTime);
    void ResetCarTimer(int carIndex);
    List<Hero> RemoveHeroesFromCar(int carIndex, IList<ulong> deadHeroes);

    /// <summary>Makes a pushed car ready for unloading when the server has confirmed its early return.</summary>
    void CarFetched(int carIndex);

    /// <summary>Makes a car available again after its heroes have died. Its loot is lost.</summary>
    void CarLose(int carIndex);

    /// <summary>Makes a car available again and removes its heroes and its loot.</summary>
    /// <returns>The heroes who were in the car.</returns>
    List<Hero> UnreserveCar(int carIndex);

    void DoubleRewardAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown);
    void FuelForAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown);
    void DoubleRewardResponse();
    void FuelRewardResponse();
}

/// <summary>The prices and limits of the garage, and the words for random car names.</summary>
public sealed record GarageTerms
{
    public IPrice? BuyCarPrice { get; init; }
    public IPrice? RenamePrice { get; init; }

    /// <summary>If less than this number of minutes is left until a pushed car is home, the player can skip the time for free.</summary>
    public float MinReturnTime { get; init; }

    /// <summary>The price in gems for each minute above <see cref="MinReturnTime"/> that the player skips.</summary>
    public float ReturnTimeCost { get; init; }

    public float FuelTankAdsThreshold { get; init; }
    public IReadOnlyList<string> CarNamePrefixes { get; init; } = [];
    public IReadOnlyList<string> CarNameSuffixes { get; init; } = [];
}

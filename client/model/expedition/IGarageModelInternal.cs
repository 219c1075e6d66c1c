using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>The garage as the client session writes it.</summary>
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

    /// <summary>The early return of a pushed car has been answered.</summary>
    void CarFetched(int carIndex);

    /// <summary>The crew has fallen: the car is free, and its load is lost.</summary>
    void CarLose(int carIndex);

    /// <returns>The crew of the car, which is free and empty now.</returns>
    List<Hero> UnreserveCar(int carIndex);

    void DoubleRewardAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown);
    void FuelForAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown);
    void DoubleRewardResponse();
    void FuelRewardResponse();
}

/// <summary>What the garage charges and offers.</summary>
public sealed record GarageTerms
{
    public IPrice? BuyCarPrice { get; init; }
    public IPrice? RenamePrice { get; init; }

    /// <summary>The last minutes of a push, which are skipped for free.</summary>
    public float MinReturnTime { get; init; }

    /// <summary>Hard currency for each further minute.</summary>
    public float ReturnTimeCost { get; init; }

    public float FuelTankAdsThreshold { get; init; }
    public IReadOnlyList<string> CarNamePrefixes { get; init; } = [];
    public IReadOnlyList<string> CarNameSuffixes { get; init; } = [];
}

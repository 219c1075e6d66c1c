using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>The garage as its screens read and command it.</summary>
public interface IGarageModel : IHeroesPanelContext
{
    /// <summary>A car's place in this list is its index.</summary>
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }

    /// <summary>The values that all cars share, such as the size of the tank; not the levels of their upgrades.</summary>
    IReadOnlyDictionary<CarStatsEnum, IReadOnlyModelItem<int>> CarsStats { get; }

    /// <summary>How many cars are free.</summary>
    IReadOnlyModelItem<int> AvailableCars { get; }

    IReadOnlyModelItem<IPrice?> NewCarPrice { get; }
    IReadOnlyModelItem<IPrice?> RenamePrice { get; }
    IReadOnlyList<string> CarNamePrefixes { get; }
    IReadOnlyList<string> CarNameSuffixes { get; }

    int SelectedExpeditionCarIndex { get; }
    int SelectedForRenameCarIndex { get; set; }
    int ReturnPopupCarIndex { get; set; }

    /// <summary>True while an early return or an unloading waits for its answer.</summary>
    IReadOnlyModelItem<bool> CarActionInProgress { get; }

    /// <summary>A car is paid for, and the next one's price not known yet.</summary>
    bool BuyingCarNow { get; }

    IReadOnlyModelItem<bool> DoubleActionInProgress { get; }
    IReadOnlyModelItem<bool> DoubleRewardAdsAvailable { get; }

    /// <summary>Null while no cooldown runs.</summary>
    DateTime? DoubleRewardAdsReadyTime { get; }

    /// <summary>The whole units of stored fuel that a car would take along.</summary>
    IReadOnlyModelItem<int> FuelForTrip { get; }

    /// <summary>The share of a tank up to which fuel is offered for a video.</summary>
    float FuelTankAdsThreshold { get; }

    IReadOnlyModelItem<bool> FuelAdVisible { get; }
    IReadOnlyModelItem<bool> FuelForAdsInProgress { get; }

    void SetExpeditionCarIndex(int index);

    /// <summary>Sends the selected car out with the squad, whose slots are empty afterwards.</summary>
    void GoOnMap(Location location);

    void BuyNewCar(string name);

    /// <summary>Renames the car at <see cref="SelectedForRenameCarIndex"/>.</summary>
    void RenameCar(string newName);

    bool FreeReturnNow(TimeSpan deltaTime);
    IPrice CalculateForceBackPrice(TimeSpan deltaTime);
    void ForceCarReturn(int index, IPrice price);

    /// <summary>The way of a pushed car is over.</summary>
    void CarReturned(int carIndex);

    void UnloadCar(int index);
    void UnloadCarWithInventoryExpand(int carIndex, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId);

    /// <summary>Unloads the car of the last expedition if the server finds that possible.</summary>
    void TryUnloadCar();

    /// <summary>Throws away the items of the car at <see cref="ReturnPopupCarIndex"/>.</summary>
    void DumpLoot();

    void DoubleReward(int carIndex);

    /// <summary>Offers what the tank lacks for hard currency.</summary>
    void OpenAddFuel();

    void ConfirmAddFuelForHard();
    void AddFuelForAds();
}

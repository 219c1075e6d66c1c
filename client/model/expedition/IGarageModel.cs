using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>Provides the player's cars and the squad for the next expedition.</summary>
public interface IGarageModel : IHeroesPanelContext
{
    /// <summary>All cars. The position of a car in this list is its index.</summary>
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }

    /// <summary>The current value of each stat that all cars share, for example the size of the tank in units of fuel.</summary>
    IReadOnlyDictionary<CarStatsEnum, IReadOnlyModelItem<int>> CarsStats { get; }

    /// <summary>The number of cars that are free for an expedition or a mission.</summary>
    IReadOnlyModelItem<int> AvailableCars { get; }

    IReadOnlyModelItem<IPrice?> NewCarPrice { get; }
    IReadOnlyModelItem<IPrice?> RenamePrice { get; }
    IReadOnlyList<string> CarNamePrefixes { get; }
    IReadOnlyList<string> CarNameSuffixes { get; }

    int SelectedExpeditionCarIndex { get; }
    int SelectedForRenameCarIndex { get; set; }
    int ReturnPopupCarIndex { get; set; }

    /// <summary>True while the client waits for the server to bring back or unload a car.</summary>
    IReadOnlyModelItem<bool> CarActionInProgress { get; }

    /// <summary>Whether the player has paid for a car and the server has not responded yet.</summary>
    bool BuyingCarNow { get; }

    IReadOnlyModelItem<bool> DoubleActionInProgress { get; }
    IReadOnlyModelItem<bool> DoubleRewardAdsAvailable { get; }

    /// <summary>The end of the cooldown of the video that doubles the coins and the experience, or null if there is none.</summary>
    DateTime? DoubleRewardAdsReadyTime { get; }

    /// <summary>The fuel that a car would load for the next expedition, in whole units. It is limited by the size of the tank.</summary>
    IReadOnlyModelItem<int> FuelForTrip { get; }

    /// <summary>The fill level of the tank, from 0 to 1, above which the player cannot watch a video for fuel.</summary>
    float FuelTankAdsThreshold { get; }

    IReadOnlyModelItem<bool> FuelAdVisible { get; }
    IReadOnlyModelItem<bool> FuelForAdsInProgress { get; }

    void SetExpeditionCarIndex(int index);

    /// <summary>Starts an expedition with the selected car and squad. The slots of the squad are empty afterwards.</summary>
    void GoOnMap(Location location);

    void BuyNewCar(string name);

    /// <summary>Renames the car at <see cref="SelectedForRenameCarIndex"/>.</summary>
    void RenameCar(string newName);

    bool FreeReturnNow(TimeSpan deltaTime);
    IPrice CalculateForceBackPrice(TimeSpan deltaTime);
    void ForceCarReturn(int index, IPrice price);

    /// <summary>Makes a car ready for unloading when its heroes have pushed it home.</summary>
    void CarReturned(int carIndex);

    void UnloadCar(int index);
    void UnloadCarWithInventoryExpand(int carIndex, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId);

    /// <summary>Unloads the car of the last expedition if the server allows this.</summary>
    void TryUnloadCar();

    /// <summary>Throws away the items in the car at <see cref="ReturnPopupCarIndex"/>.</summary>
    void DumpLoot();

    void DoubleReward(int carIndex);

    /// <summary>Asks the player whether he wants to fill the tank in exchange for gems.</summary>
    void OpenAddFuel();

    void ConfirmAddFuelForHard();
    void AddFuelForAds();
}

using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>View-model of the screen where players prepare an expedition. They select the squad here and the car in the garage.</summary>
public interface IExpeditionViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
    IReadOnlyModelItem<int> AvailableCars { get; }
    INewNotificationViewModel GarageNewNotification { get; }

    /// <summary>The index of the selected car. If this car is not free, but another one is, the index of the first free car.</summary>
    int SelectedCarIndex { get; }

    IReadOnlyModelItemList<IHeroPanelViewModel> HeroesSquad { get; }
    IReadOnlyModelItem<int> SquadPower { get; }

    /// <summary>The available fuel (x) and the capacity of the tank (y).</summary>
    IReadOnlyModelItem<Int2> FuelAmount { get; }

    /// <summary>The available fuel and the capacity as text.</summary>
    IReadOnlyModelItem<string> FuelCount { get; }

    IReadOnlyModelItem<bool> FuelAdsAvailable { get; }
    IReadOnlyModelItem<bool> FuelForAdsInProgress { get; }

    /// <summary>
    /// The highest fuel level at which the game offers fuel in exchange for watching a video, as a fraction of the tank's capacity.
    /// </summary>
    float FuelTankAdsThreshold { get; }

    bool IsBattleAnalyzerAvailable { get; }

    void OpenChoosePanel(int panelIndex);

    /// <summary>Keeps the selected car if it is free, otherwise selects the first free one. Returns false if no car is free.</summary>
    bool TrySelectFreeCar();

    /// <summary>
    /// Opens the selection of locations. If no car is free or the squad is empty, shows a message instead. If only some slots of the squad
    /// are empty, asks for confirmation first.
    /// </summary>
    void OpenChooseLocation();

    void OpenGarage();
    void OpenAddFuel();
    void OpenFuelAds();
    void OpenBuyAnalyzer();
    void Back();

    void SaveSquad();

    /// <summary>Restores the saved squad. A hero is skipped if he is not free or if another hero is already in his slot.</summary>
    void LoadDataFromPrefs();
}

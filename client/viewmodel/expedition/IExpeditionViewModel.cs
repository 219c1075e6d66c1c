using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>The screen on which an expedition is prepared.</summary>
public interface IExpeditionViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IPlayerCar> AllCars { get; }
    IReadOnlyModelItem<int> AvailableCars { get; }
    INewNotificationViewModel GarageNewNotification { get; }

    /// <summary>The car in which the squad would leave now.</summary>
    int SelectedCarIndex { get; }

    IReadOnlyModelItemList<IHeroPanelViewModel> HeroesSquad { get; }
    IReadOnlyModelItem<int> SquadPower { get; }

    /// <summary>The fuel at hand as x, and the size of the tank as y.</summary>
    IReadOnlyModelItem<Int2> FuelAmount { get; }

    /// <summary>The same as a text.</summary>
    IReadOnlyModelItem<string> FuelCount { get; }

    IReadOnlyModelItem<bool> FuelAdsAvailable { get; }
    IReadOnlyModelItem<bool> FuelForAdsInProgress { get; }

    /// <summary>The share of a tank up to which fuel is offered for a video.</summary>
    float FuelTankAdsThreshold { get; }

    bool IsBattleAnalyzerAvailable { get; }

    void OpenChoosePanel(int panelIndex);

    /// <summary>Keeps the chosen car if it is free, or else chooses the first one that is; false if all are out.</summary>
    bool TrySelectFreeCar();

    /// <summary>Goes on to the locations, or says what keeps the car from leaving.</summary>
    void OpenChooseLocation();

    void OpenGarage();
    void OpenAddFuel();
    void OpenFuelAds();
    void OpenBuyAnalyzer();
    void Back();

    void SaveSquad();

    /// <summary>Seats those of the remembered squad who are free, unless somebody has taken their place.</summary>
    void LoadDataFromPrefs();
}

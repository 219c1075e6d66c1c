using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <inheritdoc cref="IExpeditionViewModel"/>
public sealed class ExpeditionViewModel : StateMachineViewModel<IExpeditionState>, IExpeditionViewModel
{
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly IGarageModel garage;
    private readonly IHeroesContainer heroes;
    private readonly ITutorialModel tutorial;
    private readonly SavedSquad savedSquad;
    private readonly ModelItem<Int2> fuelAmount = new(default);
    private readonly ModelItem<string> fuelCount = new("");
    private readonly ModelItem<int> squadPower = new(0);

    public ExpeditionViewModel(
        IMainStateMachine places,
        INestedStateMachine windows,
        IGarageModel garage,
        IHeroesContainer heroes,
        IGarageViewModel garageScreen,
        ITutorialModel tutorial) : base(places)
    {
        this.places = places;
        this.windows = windows;
        this.garage = garage;
        this.heroes = heroes;
        this.tutorial = tutorial;
        savedSquad = new SavedSquad(garage, heroes);
        GarageNewNotification = garageScreen.NewNotification;
        HeroesSquad =
            new ModelItemList<HeroPanelViewModel>(garage.HeroesForReserve.Select((_, slot) => new HeroPanelViewModel(slot, garage)));

        BindingGroup bindings = Own(new BindingGroup());
        bindings.FollowAll([garage.FuelForTrip, garage.CarsStats[CarStatsEnum.Fuel]], ShowFuel);
        bindings.FollowAll(garage.HeroesForReserve, () => squadPower.Set(Mathf.RoundToInt(Squad.Sum(hero => hero?.Power.Value ?? 0))));

        // Add the heroes of the saved squad when they are free again. For example, the player can unload their car in the garage, which
        // opens above this screen.
        BindToChangeCollection(heroes.HeroesWithActivity, _ => AddReturnedHeroes(), invokeOnStart: false);
    }

    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(false);
    public IReadOnlyModelItemList<IPlayerCar> AllCars => garage.AllCars;
    public IReadOnlyModelItem<int> AvailableCars => garage.AvailableCars;
    public INewNotificationViewModel GarageNewNotification { get; }
    public int SelectedCarIndex => FindFreeCar()?.Index ?? garage.SelectedExpeditionCarIndex;
    public IReadOnlyModelItemList<IHeroPanelViewModel> HeroesSquad { get; }
    public IReadOnlyModelItem<int> SquadPower => squadPower;
    public IReadOnlyModelItem<Int2> FuelAmount => fuelAmount;
    public IReadOnlyModelItem<string> FuelCount => fuelCount;
    public IReadOnlyModelItem<bool> FuelAdsAvailable => garage.FuelAdVisible;
    public IReadOnlyModelItem<bool> FuelForAdsInProgress => garage.FuelForAdsInProgress;
    public float FuelTankAdsThreshold => garage.FuelTankAdsThreshold;
    public bool IsBattleAnalyzerAvailable => tutorial.IsTutorialEnded(TutorialGroupEnum.battleanalyzer_onmap);

    private IEnumerable<IHero?> Squad => garage.HeroesForReserve.Select(slot => slot.Value);

    public void OpenChoosePanel(int panelIndex) => garage.OpenChoosePanel(panelIndex);

    public bool TrySelectFreeCar()
    {
        if (FindFreeCar() is not { } free) return false;

        garage.SetExpeditionCarIndex(free.Index);
        return true;
    }

    public void OpenChooseLocation()
    {
        if (!TrySelectFreeCar()) windows.Event(ExpeditionEntryState.NoFreeCar);
        else if (Squad.All(hero => hero is null)) windows.Event(ExpeditionEntryState.NoOneHero);
        else if (Squad.Any(hero => hero is null)) windows.Event(ExpeditionEntryState.NotFullCar);
        else windows.Event(ExpeditionEntryState.OpenLocationSelection);
    }

    public void OpenGarage() => windows.Event(ExpeditionEntryState.OpenGarage);

    public void OpenAddFuel()
    {
        if (fuelAmount.Value.x < fuelAmount.Value.y) garage.OpenAddFuel();
    }

    public void OpenFuelAds() => windows.Event(ExpeditionEntryState.FuelAdsConfirmation);

    public void OpenBuyAnalyzer() => windows.Event(ExpeditionEntryState.BuyBattleAnalyzer);

    public void Back() => places.Event(ClosableState.CloseButton);

    public void SaveSquad()
    {
        PlayerPrefsWrapper.SaveSquadExpedition(savedSquad.Squad);
        heroes.SendHeroesPowerAnalitycs();
    }

    public void LoadDataFromPrefs() => savedSquad.Load(PlayerPrefsWrapper.TakeSquadExpedition());

    public override void Dispose()
    {
        if (IsActive.Value) SaveSquad(); // save the squad also when the player quits the game on this screen
        base.Dispose();
    }

    protected override void Enter()
    {
        garage.ClearHeroes();
        LoadDataFromPrefs();
    }

    protected override void Exit() => SaveSquad();

    private void AddReturnedHeroes()
    {
        if (IsActive.Value) savedSquad.AddReturnedHeroes();
    }

    /// <summary>Returns the selected car or, if it is not free, the first free one.</summary>
    private IPlayerCar? FindFreeCar()
    {
        if (AllCars.Count == 0) return null;

        int index = garage.SelectedExpeditionCarIndex;
        IPlayerCar selected = AllCars.ElementAtOrDefault(index)
            ?? throw new ArgumentOutOfRangeException(null, $"Car index you try get {index}, all cars count {AllCars.Count}");
        return AllCars.Prepend(selected).FirstOrDefault(car => car.State.Value == CarState.Free);
    }

    private void ShowFuel()
    {
        int fuel = garage.FuelForTrip.Value;
        int tank = garage.CarsStats[CarStatsEnum.Fuel].Value;
        fuelAmount.Set(new Int2(fuel, tank));
        fuelCount.Set($"{fuel}/{tank}");
    }
}

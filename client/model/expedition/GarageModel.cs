/*
 * Keeps the cars, their stats and prices, and exchanges car actions with the server. Initialize
 * must run first, because SetStartData may need the tavern for the first squad. SetStartData then
 * loads the state of the player and drops old waits. Methods that send a request mark a wait, in
 * BuyingCarNow or through SetActingCar; methods such as CarBought, CarFetched and UnreserveCar
 * apply the result and end it. Cars are addressed by their position in allCars.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Expedition;

/// <summary>Manages the player's cars: their purchase, their trips and their unloading.</summary>
public sealed partial class GarageModel(
    IClient client,
    INestedStateMachine windows,
    ISoundManagerReceiver sounds,
    IWallet wallet,
    IMessageWithPriceInfo messageInfo,
    SelectHeroesPanel selectHeroesPanel,
    IAdvertisement advertisement,
    IAdCooldownModelInternal adCooldown) : IGarageModelInternal, ISoundEventSource
{
    /// <summary>
    /// All four stats exist from the start, so they can be bound before SetStartData brings the
    /// real values.
    /// </summary>
    private readonly DictionaryOfModelItems<CarStatsEnum, int> stats = new()
    {
        [CarStatsEnum.Engine] = new(0),
        [CarStatsEnum.Fuel] = new(0),
        [CarStatsEnum.Sight] = new(0),
        [CarStatsEnum.Trunk] = new(0),
    };

    private readonly ModelItem<int> availableCars = new(0);
    private readonly ModelItem<IPrice?> newCarPrice = new(null);
    private readonly ModelItem<IPrice?> renamePrice = new(null);
    private readonly ModelItem<bool> carActionInProgress = new(false);
    private readonly PendingRequest doubleActionInProgress = new(client);
    private readonly AdAvailability doubleRewardAd = new(advertisement, adCooldown);
    private GarageTerms terms = new();
    /// <summary>
    /// The car whose return or unloading was requested, or null. Only SetActingCar changes it,
    /// which keeps carActionInProgress in step. There is one wait at a time: a request for another
    /// car replaces it.
    /// </summary>
    private int? waitingCar;
    private ITavernModel tavern = null!;
    private IPlayerResourcesModel resources = null!;

    public ModelItemList<PlayerCar> allCars { get; } = [];
    public IReadOnlyModelItemList<IPlayerCar> AllCars => allCars;
    public IReadOnlyDictionary<CarStatsEnum, IReadOnlyModelItem<int>> CarsStats => stats;
    public IReadOnlyModelItem<int> AvailableCars => availableCars;
    public IReadOnlyModelItem<IPrice?> NewCarPrice => newCarPrice;
    public IReadOnlyModelItem<IPrice?> RenamePrice => renamePrice;
    public IReadOnlyList<string> CarNamePrefixes => terms.CarNamePrefixes;
    public IReadOnlyList<string> CarNameSuffixes => terms.CarNameSuffixes;
    public int SelectedExpeditionCarIndex { get; private set; }
    public int SelectedForRenameCarIndex { get; set; }
    public int ReturnPopupCarIndex { get; set; }
    public bool BuyingCarNow { get; private set; }
    public IReadOnlyModelItem<bool> CarActionInProgress => carActionInProgress;
    public IReadOnlyModelItem<bool> DoubleActionInProgress => doubleActionInProgress;
    public IReadOnlyModelItem<bool> DoubleRewardAdsAvailable => doubleRewardAd.IsAvailable;
    /// <summary>
    /// A default time becomes null, so that readers do not show a date in the year 1.
    /// </summary>
    public DateTime? DoubleRewardAdsReadyTime => doubleRewardAd.ReadyTime == default ? null : doubleRewardAd.ReadyTime;

    [Inject]
    public void Initialize(ITavernModel tavern, IPlayerResourcesModel resources)
    {
        this.tavern = tavern;
        this.resources = resources;
        // The fuel for a trip depends on the stock and on the tank, so a change of either must
        // update it. With 80 fuel and a tank of 50 it is 50; after an upgrade to 100 it is 80. The
        // fields are set first because the handler reads them.
        resources.Resources[ResourceEnum.Fuel].Bind(UpdateFuelForTrip);
        stats[CarStatsEnum.Fuel].Bind(UpdateFuelForTrip);
    }

    public void SetStartData(List<PlayerCar> cars, IReadOnlyDictionary<CarStatsEnum, int> carsStats, GarageTerms terms)
    {
        this.terms = terms;
        allCars.Set(cars);
        CountFreeCars();
        // The values are absolute. A stat that is missing from carsStats keeps its previous value.
        foreach ((CarStatsEnum stat, int value) in carsStats) UpgradeCar(stat, value);
        newCarPrice.Set(terms.BuyCarPrice);
        renamePrice.Set(terms.RenamePrice);
        // Must come after the cars are set, because SaveFirstSquad first looks for a crew in them.
        if (client.Session.NewPlayer) SaveFirstSquad();

        // The selection is kept after a logout. The next player may own fewer cars than the last one.
        if (SelectedExpeditionCarIndex >= allCars.Count) SelectedExpeditionCarIndex = 0;

        // A request that was sent over the last connection gets no response.
        BuyingCarNow = false;
        SetActingCar(null);
    }

    public void SetExpeditionCarIndex(int index) => SelectedExpeditionCarIndex = index;

    public void UpgradeCar(CarStatsEnum type, int newValue) => stats[type].Set(newValue);

    public void BuyNewCar(string name)
    {
        // Blocks a second purchase, and with it a second payment, until CarBought or SetStartData
        // resets the flag.
        if (BuyingCarNow) return;

        BuyingCarNow = true;
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.CarBuy);
        // The price must not be null here. Spend runs before the request is sent, and its id goes
        // along with the request.
        client.Session.BuyCar(name, Spend(newCarPrice.Value!, Spendings.Expedition.BuyCar));
    }

    public void CarBought(string name, IPrice? newBuyCarPrice)
    {
        // The count before the addition is the index of the new car: with two cars, at 0 and 1,
        // the new one gets 2.
        allCars.Add(new PlayerCar(name, allCars.Count));
        newCarPrice.Set(newBuyCarPrice);
        BuyingCarNow = false;
        CountFreeCars();
    }

    /// <summary>
    /// Only pays and sends the request. The name on the car changes when the other overload is
    /// called.
    /// </summary>
    public void RenameCar(string newName) =>
        client.Session.RenameCar(SelectedForRenameCarIndex, newName, Spend(renamePrice.Value!, Spendings.Expedition.RenameCar));

    public void RenameCar(int carIndex, string newName) => allCars[carIndex].SetNewName(newName);

    public void ReserveCar(int carIndex, List<Hero> heroes)
    {
        allCars[carIndex].Reserve(heroes);
        CountFreeCars();
    }

    public void SetCarOnMission(int carIndex, List<Hero> heroes, long returningTime)
    {
        allCars[carIndex].SetCarOnMission(heroes, returningTime);
        CountFreeCars();
    }

    public void ResetCarTimer(int carIndex) => allCars[carIndex].ResetTimer();

    public List<Hero> RemoveHeroesFromCar(int carIndex, IList<ulong> deadHeroes) => allCars[carIndex].RemoveHeroesByIndex(deadHeroes);

    public void CarLose(int carIndex)
    {
        // The car must be free before EndCarAction counts the free cars. The trunk is emptied so
        // that the lost loot is not there on the next trip.
        allCars[carIndex].SetCarFree();
        allCars[carIndex].Trunk.Clear();
        EndCarAction(carIndex);
    }

    public void StartCarPushing(int carIndex, long time)
    {
        allCars[carIndex].SetCarPush(time);
        CountFreeCars();
    }

    /// <summary>
    /// The limit itself is not free: with a MinReturnTime of 5, a remaining 4:59 costs nothing, but
    /// 5:00 has a price.
    /// </summary>
    public bool FreeReturnNow(TimeSpan deltaTime) => deltaTime.TotalMinutes < terms.MinReturnTime;

    public IPrice CalculateForceBackPrice(TimeSpan deltaTime) =>
        Price.Price.InHardCurrency(SkipPrices.CarReturn(deltaTime, terms.MinReturnTime, terms.ReturnTimeCost));

    public void ForceCarReturn(int index, IPrice price)
    {
        long spendId = Spend(price, Spendings.Expedition.ForceCarReturn);
        SetActingCar(index);
        // The first unit of the price must be a quantitative one, or the cast fails. Only the
        // amount of this unit is sent.
        client.Session.ForceCarReturn(index, ((IQuantitativePriceUnit)price.PriceUnits[0]).Amount, spendId);
    }

    /// <summary>
    /// Leaves a wait for this car in place; CarFetched also ends it.
    /// </summary>
    public void CarReturned(int carIndex) => allCars[carIndex].ReturnedFromPushing();

    public void CarFetched(int carIndex)
    {
        CarReturned(carIndex);
        EndCarAction(carIndex);
    }

    public void UnloadCar(int index)
    {
        SetActingCar(index);
        client.Session.UnloadCar(index);
    }

    /// <summary>
    /// Unlike ForceCarReturn, this takes the id of a payment that the caller has already made.
    /// </summary>
    public void UnloadCarWithInventoryExpand(int carIndex, IReadOnlyDictionary<InventoryState, int> upgradesQuantityNeeded, long spendId)
    {
        SetActingCar(carIndex);
        client.Session.UnloadWithExpandInventory(carIndex, upgradesQuantityNeeded, spendId);
    }

    public void TryUnloadCar()
    {
        // The index is copied because the selection can change before the answer arrives. The
        // callback must end the wait for the car that was sent.
        int car = SelectedExpeditionCarIndex;
        SetActingCar(car);
        client.Session.TryUnloadCar(onAnswer: () => EndCarAction(car));
    }

    public List<Hero> UnreserveCar(int carIndex)
    {
        List<Hero> crew = allCars[carIndex].UnreserveCar();
        // Runs after the car has been changed, so that the count includes its new state.
        EndCarAction(carIndex);
        return crew;
    }

    public void DumpLoot()
    {
        // Uses the car of the return window, which CarReturnHandler sets, and not the selected
        // one. The trunk is emptied at once, without waiting for an answer.
        client.Session.DumpLoot(ReturnPopupCarIndex);
        allCars[ReturnPopupCarIndex].Trunk.Dump();
    }

    public void DoubleReward(int carIndex) => doubleRewardAd.Show(AdvertismentPlacement.expedition_currency_double, () =>
    {
        // The session can end while the video is playing. In that case no request is sent and no
        // wait begins.
        if (!client.IsSessionExist) return;

        doubleActionInProgress.Set(true);
        client.Session.DoubleReward(carIndex);
    });

    public void DoubleRewardResponse() => doubleActionInProgress.Set(false);

    public void DoubleRewardAdsAvailabilityTimeUpdate(string advertisementID, long cooldown, long globalCooldown) =>
        doubleRewardAd.Update(advertisementID, cooldown, globalCooldown);

    private long Spend(IPrice price, string marker) => wallet.Spend(new Payment(price, marker));

    private void SetActingCar(int? carIndex)
    {
        waitingCar = carIndex;
        carActionInProgress.Set(carIndex is not null);
    }

    /// <summary>
    /// Updates the number of free cars. If the client was waiting for the server to bring back or unload this car, also ends this wait,
    /// which unlocks the buttons.
    /// </summary>
    private void EndCarAction(int carIndex)
    {
        // If the client waits for car 1 and car 0 is finished, the wait goes on and only the count
        // is updated.
        if (waitingCar == carIndex) SetActingCar(null);
        CountFreeCars();
    }

    /// <summary>
    /// The count does not follow the state of the cars by itself, so a method that makes a car free
    /// or takes it must call this afterwards.
    /// </summary>
    private void CountFreeCars() => availableCars.Set(allCars.Count(car => car.State.Value == CarState.Free));
}

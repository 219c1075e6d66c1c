using System.Numerics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>Manages the current expedition: its location, the fuel in the car and the ways to return to town.</summary>
public sealed partial class MapModel : IMapModelInternal, ISoundEventSource, IDisposable
{
    private const int NoCar = -1;

    private readonly ModelItem<LocationModel?> currentLocation = new(null);
    private readonly ModelItemWithoutCheck<int> carInExpeditionIndex = new(NoCar);
    private readonly ModelItemWithoutCheck<int> currentCarFuel = new(0);
    private readonly ModelItemWithoutCheck<int> distilledFuel = new(0);
    private readonly ModelItem<bool> canDistillFuel = new(true);
    private readonly ModelItem<IPrice?> evacuationPrice = new(null);

    private readonly IClient client;
    private readonly INestedStateMachine windows;
    private readonly IMainStateMachine places;
    private readonly IGarageModelInternal garage;
    private readonly ISoundManagerReceiver sounds;
    private readonly ICommonToastSender toasts;
    private readonly Stage stage;
    private readonly AdAvailability evacuationAd;
    private readonly PendingRequest isResting;
    private BattleBackgrounds backgrounds = new([]);

    public MapModel(
        IClient client,
        INestedStateMachine windows,
        IMainStateMachine places,
        IGarageModelInternal garage,
        ISoundManagerReceiver sounds,
        ICommonToastSender toasts,
        IAdvertisement advertisement,
        IAdCooldownModelInternal adCooldown,
        Stage stage)
    {
        this.client = client;
        this.windows = windows;
        this.places = places;
        this.garage = garage;
        this.sounds = sounds;
        this.toasts = toasts;
        this.stage = stage;
        evacuationAd = new AdAvailability(advertisement, adCooldown);
        isResting = new PendingRequest(client);
        client.OnConnectionLost += ReportConnectionLost;
        stage.Quitting += ReportUnfinishedDrive;
    }

    public event Action? OnConnectionLost;

    public IReadOnlyModelItem<ILocationModel?> CurrentLocation => currentLocation;
    public IReadOnlyModelItem<int> CarInExpeditionIndex => carInExpeditionIndex;
    public IReadOnlyModelItem<int> CurrentCarFuel => currentCarFuel;
    public IReadOnlyModelItem<int> DistilledFuel => distilledFuel;
    public IReadOnlyModelItem<bool> CanDistillFuel => canDistillFuel;
    public IReadOnlyModelItem<IPrice?> EvacuationPrice => evacuationPrice;
    public IReadOnlyModelItem<bool> AdsAvailable => evacuationAd.IsAvailable;
    public DateTime NextAdsReturnTime => evacuationAd.ReadyTime;
    public string RecreateRequiredItemKey { get; private set; } = null!; // set with the start data
    public IReadOnlyModelItem<bool> IsResting => isResting;
    public string TutorialLocationKey => MapHelper.TutorialMapKey;

    public PlayerCar? CarOnMap => garage.allCars.ElementAtOrDefault(carInExpeditionIndex.Value);
    public IReadOnlyList<IHero> HeroesOnMap => [.. CarOnMap?.ReservedHeroes ?? []];

    private LocationModel Location => currentLocation.Value ?? throw new InvalidOperationException("Location does not exist");

    public void SetStartData(string recreateRequiredItemKey, IReadOnlyList<MapCombatBackground> backgrounds, bool onMap)
    {
        RecreateRequiredItemKey = recreateRequiredItemKey;
        this.backgrounds = new BattleBackgrounds(backgrounds, PlayerPrefsWrapper.GetCellBackground());
        canDistillFuel.Set(true);
        QuestFightRequested = false;
        if (onMap) return;

        ResetMap();
        carInExpeditionIndex.Set(NoCar);
    }

    public void SetMapData(
        DrawMapParams drawParams,
        int movementCost,
        int carIndex,
        Int2 playerPosition,
        IEnumerable<MonsterChipData> monsters,
        IEnumerable<QuestChipData> quests)
    {
        DiscardPath = false;
        currentLocation.Set(new(garage.CarsStats[CarStatsEnum.Engine], movementCost, drawParams, monsters, quests, playerPosition));
        carInExpeditionIndex.Set(carIndex);
        places.Event(MenuToMapSceneState.DataLoaded, requireTransition: false);
    }

    public void ResetMap()
    {
        currentLocation.Set(null);
        QuestFightRequested = false; // if a quest still needs a battle, it requests the battle again on the next map
    }

    public void SetChips(IReadOnlyList<QuestChipData> quests, IReadOnlyList<MonsterChipData> monsters) =>
        currentLocation.Value?.SetChips(quests, monsters);

    public void RemoveChips(IReadOnlyCollection<uint> spawnerIds) => currentLocation.Value?.RemoveChips(spawnerIds);

    public void RemoveMonster(Int2 cell) => currentLocation.Value?.RemoveMonster(cell);

    public void TeleportPlayer(Int2 cell)
    {
        RecallChipChecked = true;
        QuestChipChecked = false;
        currentLocation.Value?.TeleportPlayer(cell);
    }

    public void SaveStartRotation(Quaternion rotation) => currentLocation.Value?.SaveStartRotation(rotation);

    public void TurnOnLoadingState() => windows.Event(OnMapState.StartLoading, requireTransition: false);

    public void TurnOffLoadingState() => windows.Event(MapLoadingState.DoneTransition, requireTransition: false);

    public string GetBattleBackgroundKey()
    {
        CellBackground? before = backgrounds.Shown;
        string key = backgrounds.At(Location.Key, Location.CarCell, Location.FindQuestChipUnderCar()?.Key);

        // Saved, so that a fight that continues after a restart keeps its background.
        if (backgrounds.Shown != before) PlayerPrefsWrapper.SetCellBackground(backgrounds.Shown);
        return key;
    }

    public void ChangeHeroesHealth(int percent) => CarOnMap?.SetHeroesHealth(HeroesOnMap.ToDictionary(hero => hero.Id, hero =>
    {
        decimal full = hero.CreatureStatsSum.Health.Value.Value;
        return Mathf.Clamp(hero.Health.Value + full * percent / 100, 1, full);
    }));

    public void Recreate()
    {
        isResting.Set(true);
        client.Session.Recreate();
    }

    public void RecreateDone() => isResting.Set(false);

    public void SetStartCarFuel(int value) => currentCarFuel.Set(value);

    public void AddFuel(int amount)
    {
        currentCarFuel.Value += amount;

        // The player may have closed the distillation window before the response has brought the fuel.
        if (windows.CurrentState is OutOfFuelState && EnoughFuelForMove) windows.Event(OutOfFuelState.GoMap);
    }

    public void DistillFuel(string sourceItemKey)
    {
        if (!canDistillFuel) throw new InvalidOperationException("Another distillation is still running");

        canDistillFuel.Set(false);
        client.Session.DistillFuel(sourceItemKey);
    }

    public void DistillFuelToComplete()
    {
        if (!canDistillFuel) throw new InvalidOperationException("Another distillation is still running");

        canDistillFuel.Set(false);
        client.Session.DistillFuelToComplete();
    }

    public void DistillFuelCompleted() => canDistillFuel.Set(true);

    public void SetDistilledFuel(int value) => distilledFuel.Set(value);

    public void Recall()
    {
        client.Session.StopMovingOnMap(Location.TakeSteps());
        client.Session.Recall();
        ResetMap();
    }

    public bool StartPushCar()
    {
        if (Location.FindPathTo(Location.CurrentRecallChipData.Position) is not { } wayHome)
        {
            toasts.Send("map_nofuel_text_noway");
            return false;
        }

        // The time of arrival is unknown until the server responds.
        garage.StartCarPushing(carInExpeditionIndex.Value, long.MaxValue);
        client.Session.PushCarToDowntown(wayHome);
        return true;
    }

    public void SetEvacuationPrice(IPrice? price) => evacuationPrice.Set(price);

    public void EvacuateForPayment()
    {
        client.Session.EvacuateForPayment();
        places.Event(MapState.GoDowntown);
    }

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown) =>
        evacuationAd.Update(advertismentID, cooldown, globalCooldown);

    public void ShowEvacuationAdConfirmation()
    {
        if (AdsAvailable.Value) windows.Event(EvacuationState.AdConfirmation);
    }

    public void ShowEvacuationAd() => evacuationAd.Show(AdvertismentPlacement.ads_expedition_return, () =>
    {
        if (!client.IsSessionExist || currentLocation.Value is null) return;

        client.Session.EvacuateForAds();
        places.Event(MapState.GoDowntown, requireTransition: false);
    });

    public void Dispose() => client.OnConnectionLost -= ReportConnectionLost;

    private void ReportConnectionLost(Exception? cause)
    {
        if (isUnderWay) Idle(); // views stop the car, so the engine must not continue to roar until the client is connected again
        OnConnectionLost?.Invoke();
    }
}

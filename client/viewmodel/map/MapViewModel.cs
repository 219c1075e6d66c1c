using System.Numerics;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <inheritdoc cref="IMapViewModel"/>
public sealed class MapViewModel : StateMachineViewModel<IMapState>, IMapViewModel, IMapViewModelInternal
{
    private readonly IMapModel map;
    private readonly ILocationViewModelInternal location;
    private readonly INestedStateMachine windows;
    private readonly LocalQuest localQuest;
    private readonly ModelItemList<HeroViewModel> heroes = [];
    private readonly ModelItem<int> flightsLeft = new(0);
    private readonly ModelItem<int> currentTrunkCapacity = new(0);
    private readonly ModelItem<bool> panelsActive = new(false);
    private readonly ModelItem<bool> bottomPanelInteractive;
    private readonly ModelItem<bool> isCovered;

    public MapViewModel(
        IReadOnlyMainStateMachine places,
        INestedStateMachine windows,
        IMapModel map,
        ILocationViewModelInternal location,
        IGarageModel garage,
        ILootSyncModel loot,
        IWarehouseModel warehouse,
        IQuestManager quests,
        INewNotificationProvider markers,
        IPriceItemViewModelFactory prices) : base(places)
    {
        this.map = map;
        this.location = location;
        this.windows = windows;
        MaxTrunkCapacity = garage.CarsStats[CarStatsEnum.Trunk];
        localQuest = Own(new LocalQuest(quests, map, markers));
        EvacuationPrice = Own(prices.GetPriceItemViewModel().Follow(map.EvacuationPrice));

        // Count the flights also when an expedition starts. When the player unloads a car, its items move to the warehouse and allow more
        // flights, but the wallet may report no change, because it has already counted the items in the trunk.
        Own(new BindingGroup()).FollowAll([EvacuationPrice.AvailableAmount, map.CurrentLocation], CountFlights);
        Bind(map.CurrentLocation, ShowLocation);

        // While the player sorts the loot, the loot window determines the weight. The trunk itself changes only with the server's response.
        Bind(loot.TrunkWeightCurrent, currentTrunkCapacity.Set);
        Own(new CarOnMapWatcher(map, garage, FollowCar));

        bottomPanelInteractive = new(windows.CurrentState is IStayOnMapState);
        isCovered = new(windows.CurrentState is not OnMapState);
        windows.OnStateChanged += Windows_OnStateChanged;
        OnUnbind(() => windows.OnStateChanged -= Windows_OnStateChanged);

        void CountFlights() => flightsLeft.Set((EvacuationPrice.Price.Value?.PriceUnits ?? [])
            .OfType<IItemPriceUnit>()
            .Select(unit => warehouse.Peek(unit.ItemKey) / unit.Amount)
            .Append(EvacuationPrice.AvailableAmount.Value)
            .Min());
    }

    public event Action<MapAnimationType, Int2> InteractionFX
    {
        add => map.InteractionFX += value;
        remove => map.InteractionFX -= value;
    }

    public event Action<Int2> SkullSighted
    {
        add => map.SkullSighted += value;
        remove => map.SkullSighted -= value;
    }

    public event Action OnConnectionLost
    {
        add => map.OnConnectionLost += value;
        remove => map.OnConnectionLost -= value;
    }

    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(true);
    public ILocationViewModel CurrentLocation => location;
    public IReadOnlyModelItem<bool> MovementStopped => map.MovementStopped;
    public IReadOnlyModelItem<bool> InputEnable => map.InputEnable;
    public IReadOnlyModelItem<int> CurrentCarFuel => map.CurrentCarFuel;
    public bool EnoughFuelForMove => map.EnoughFuelForMove;
    public IReadOnlyModelItemList<IHeroViewModel> Heroes => heroes;
    public IReadOnlyModelItem<int> CurrentTrunkCapacity => currentTrunkCapacity;
    public IReadOnlyModelItem<int> MaxTrunkCapacity { get; }
    public IPriceItemViewModel EvacuationPrice { get; }
    public IReadOnlyModelItem<int> FlightsLeft => flightsLeft;
    public IReadOnlyModelItem<IQuestLogItemViewModel?> FavoriteQuest => localQuest.Entry;
    public IReadOnlyModelItem<bool> CarPanelActive => panelsActive;
    public IReadOnlyModelItem<bool> BottomPanelActive => panelsActive;
    public IReadOnlyModelItem<bool> BottomPanelInteractive => bottomPanelInteractive;
    public IReadOnlyModelItem<bool> IsCovered => isCovered;

    public Vector2 CameraFollowPosition { get; set; }
    public float CameraZoom { get; set; } = 9;
    public bool CameraControlEnabled { get; set; } = true;
    public bool CarControlEnabled { get; set; } = true;

    public void HandleSingleTouch(Int2 cell)
    {
        if (!InputEnable.Value || !CarControlEnabled || !location.Exists) return;
        if (PathFinding.Contains(location.DrawParams.PatencyMap, cell)) map.HandleSingleTouch(cell);
    }

    public void StepDone() => map.StepDone();

    /// <summary>Continues the game after an effect on a cell has ended. Does nothing if the game is not waiting for an effect.</summary>
    public void InteractionAnimationDone() => windows.Event(MapWaitAnimationState.AnimationDone, requireTransition: false);

    public void SaveStartRotation(Quaternion rotation) => map.SaveStartRotation(rotation);

    public void TurnOffLoadingState() => map.TurnOffLoadingState();

    public void GoTeleport() => PressPanelButton(MapState.GoEvacuation);

    public void GoCamping() => PressPanelButton(MapState.GoCamping);

    public void OpenQuestLog() => PressPanelButton(DowntownEntryState.OpenQuestLog);

    public void OnQuestClick() => OpenQuestLog();

    private void PressPanelButton(EventArgs button)
    {
        // The map accepts no input while the client waits for a quest. If the player flew home now, the dialogue would open in town, where
        // its battle cannot start. The other windows stay closed, too, because the map accepts input again when the player closes them.
        if (panelsActive && bottomPanelInteractive && InputEnable.Value) windows.Event(button);
    }

    private void ShowLocation(ILocationModel? current)
    {
        if (current is null)
        {
            location.Leave();
        }
        else
        {
            // Enable the controls, because a cancelled tutorial may have disabled them. If the tutorial continues, it disables them again.
            CarControlEnabled = CameraControlEnabled = true;
            location.Set(current);
        }

        panelsActive.Set(current is not null && current.Key != map.TutorialLocationKey);
    }

    private void FollowCar(IPlayerCar? car, BindingGroup bindings)
    {
        heroes.ClearCollection();
        if (car is null) return;

        IContainer<IHero> crew = car;
        IReadOnlyModelItemList<HeroViewModel> cards =
            bindings.Keep(new MirroredList<IHero, HeroViewModel>(crew.Container, hero => new(hero))).Items;
        heroes.AddRange(cards);
        cards.BindToAddItem(heroes.Add);
        cards.BindToRemoveItem(heroes.Remove);

        bindings.Keep(new StackWatcher(car.Trunk.Items, _ => true, () =>
            currentTrunkCapacity.Set(car.Trunk.Items.Sum(item => item.Weight * item.Units))));
    }

    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        isCovered.Set(!toState.IsAssignableTo(typeof(OnMapState)));
        bottomPanelInteractive.Set(toState == typeof(StayOnMapState));
    }
}

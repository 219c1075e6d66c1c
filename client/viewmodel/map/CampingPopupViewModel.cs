using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface ICampingPopupViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> IsRecreateInteractive { get; }

    /// <summary>How many times the squad can rest with the medkits in the trunk and the warehouse.</summary>
    IReadOnlyModelItem<int> RecreateRequiredItemQuantity { get; }

    IReadOnlyModelItemList<IHeroViewModel> Heroes { get; }

    void OpenInventory();
    void Recreate();
    void CraftFuel();
    void Continue();

    // These properties are always true. They are part of the public API, but the game itself does not use them.
    IReadOnlyModelItem<bool> IsInventoryInteractive { get; }
    IReadOnlyModelItem<bool> IsCraftFuelInteractive { get; }
    IReadOnlyModelItem<bool> IsContinueInteractive { get; }
}

/// <summary>View-model of the camp, where the squad can rest, discard items or distil fuel.</summary>
public sealed class CampingPopupViewModel : MapPopupViewModel<ICampingState>, ICampingPopupViewModel
{
    private readonly IMapModel map;
    private readonly ILootSyncModel loot;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<int> medkits = new(0);
    private readonly ModelItem<bool> isRecreateInteractive = new(false);
    private IPlayerCar? car;

    public CampingPopupViewModel(
        INestedStateMachine windows,
        IMapModel map,
        IGarageModel garage,
        IWarehouseModel warehouse,
        ILootSyncModel loot,
        IToastNotificationsViewModelInternal toasts,
        IMapViewModel screen) : base(windows)
    {
        this.map = map;
        this.loot = loot;
        this.toasts = toasts;
        Heroes = screen.Heroes;
        Own(new StackWatcher(warehouse.Items, IsMedkit, CountMedkits));
        Own(new CarOnMapWatcher(map, garage, (carOnMap, bindings) =>
        {
            car = carOnMap;
            if (car is null) CountMedkits();
            else bindings.Keep(new StackWatcher(car.Trunk.Items, IsMedkit, CountMedkits));
        }));
        Own(new BindingGroup()).FollowAll(
            [medkits, map.IsResting], () => isRecreateInteractive.Set(medkits.Value > 0 && !map.IsResting.Value));

        bool IsMedkit(string key) => key == map.RecreateRequiredItemKey;

        void CountMedkits() =>
            medkits.Set(warehouse.Peek(map.RecreateRequiredItemKey) + (car?.Peek(map.RecreateRequiredItemKey) ?? 0));
    }

    public IReadOnlyModelItem<bool> IsInventoryInteractive => Always;
    public IReadOnlyModelItem<bool> IsRecreateInteractive => isRecreateInteractive;
    public IReadOnlyModelItem<bool> IsCraftFuelInteractive => Always;
    public IReadOnlyModelItem<bool> IsContinueInteractive => Always;
    public IReadOnlyModelItem<int> RecreateRequiredItemQuantity => medkits;
    public IReadOnlyModelItemList<IHeroViewModel> Heroes { get; }

    public void OpenInventory() => Press(CampingState.Inventory);

    public void CraftFuel() => Press(CampingState.CraftFuel);

    public void Continue() => Press(CampingState.GoMap);

    public void Recreate()
    {
        RequireInteractive();

        // Ignore clicks while the squad is resting. If the squad cannot rest for another reason, a click shows this reason.
        if (map.IsResting.Value) return;

        // Ignore clicks while the client waits for the contents of the trunk, because the player may have discarded the last medkit.
        if (loot.IsTrunkRequested.Value) return;

        if (medkits.Value < 1)
        {
            toasts.AddNotStackableToast("expedition_camping_nomedkit", this);
            return;
        }

        if (Heroes.All(hero => hero.CurrentHealth.Value >= hero.MaxHealth))
        {
            toasts.AddNotStackableToast("expedition_camping_nobodyhurt", this);
            return;
        }

        map.Recreate();
    }
}

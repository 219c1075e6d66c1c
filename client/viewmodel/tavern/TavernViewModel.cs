using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Timer;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITavernViewModel : IInteractableViewModel
{
    /// <summary>Raised when the player enters the tavern.</summary>
    event Action? OnEntered;

    IReadOnlyModelItem<int> Level { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IReadOnlyModelItem<string> CapacityLabel { get; }
    IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances { get; }
    IReadOnlyModelItemList<IHeroWithActivity> HeroesWithActivity { get; }
    IReadOnlyModelItem<bool> FilterUsed { get; }
    IReadOnlyModelItem<bool> DismissHeroActive { get; }
    ITimerViewModel DeliveryTimer { get; }

    /// <summary>
    /// Notifies its listeners when the items in the warehouse have changed, because <see cref="IsHeroCanEquipAny"/> depends on them.
    /// </summary>
    IReadOnlyModelItem<bool> OnChangeInventory { get; }

    /// <summary>
    /// Returns the heroes in the order in which the tavern lists them. The view sets this function, because only the view knows this order.
    /// </summary>
    Func<IEnumerable<IHero>> Rows { get; set; }

    void Leave();
    void ShowUpgradeDialog();
    void ShowAvailableMercenaries();
    void PurchaseTavernCapacity();
    void ShowFiltersDialog();
    void SetCurrentHero(IHero hero);
    void ShowHeroInfo();
    void DismissHero(IHero hero);
    void WaitForUnloadHeroPressed();
    void PushCarHeroPressed();
    void OnMissionHeroPressed();
    void OnHospitalHeroPressed();

    /// <summary>Whether the list contains another hero whose window can open.</summary>
    bool HasNeighbour();

    /// <summary>Selects the next hero in the list, or the previous one if the step is -1. The last hero is followed by the first.</summary>
    void ShowNeighbour(int step);

    bool IsHeroCanEquipAny(IHero hero, int itemSlot, bool isTalisman);
}

/// <summary>View-model of the tavern's main window, which lists all heroes that match the filter.</summary>
public sealed class TavernViewModel : NestedStateMachineViewModel<ITavernEntryState>, ITavernViewModel
{
    private readonly INestedStateMachine windows;
    private readonly ITavernModel tavern;
    private readonly IHeroesContainer heroes;
    private readonly IWarehouseModel warehouse;
    private readonly ITutorialModel tutorial;
    private readonly IAvanpostModel outpost;
    private readonly TimerViewModel deliveryTimer;
    private readonly ModelItemList<IHeroWithActivity> shown = [];
    private readonly ModelItem<string> capacityLabel = new("");
    private readonly ModelItem<bool> filterUsed = new(false);
    private readonly ModelItem<bool> dismissHeroActive = new(false);
    private readonly ModelItemWithoutCheck<bool> onChangeInventory = new(true);

    public TavernViewModel(
        INestedStateMachine windows, IMainStateMachine places, ITavernModel tavern, IHeroesContainer heroes, IWarehouseModel warehouse,
        ITutorialModel tutorial, IAvanpostModel outpost)
        : base(windows)
    {
        this.windows = windows;
        this.tavern = tavern;
        this.heroes = heroes;
        this.warehouse = warehouse;
        this.tutorial = tutorial;
        this.outpost = outpost;
        deliveryTimer = Own(new TimerViewModel(tavern.DeliveryTimer, tavern.DeliveryTimerTick));
        deliveryTimer.SetStateRelated<IBarState>(places, windows);

        BindToChangeCollection(warehouse.Items, _ => onChangeInventory.Set(true));
        BindWithoutArgument(heroes.MaxCapacity, UpdateCapacityLabel);
        BindWithoutArgument(heroes.CurrentCapacity, UpdateCapacityLabel);
        Bind(tavern.Filter, ApplyFilter);
        BindToAddItem(heroes.HeroesWithActivity, ShowIfMatching, takeCurrentItems: false);
        BindToRemoveItem(heroes.HeroesWithActivity, shown.Remove);

        StateChangeDelegate onMoved = (_, place, _) =>
        {
            if (place.IsAssignableTo(typeof(IBarState))) OnEntered?.Invoke();
        };
        places.OnStateChanged += onMoved;
        OnUnbind(() => places.OnStateChanged -= onMoved);

        TutorialExitDelegate onEnded = delegate { UpdateDismissal(); };
        tutorial.OnTutorialEnded += onEnded;
        tutorial.OnInfosSetted += UpdateDismissal;
        OnUnbind(() => tutorial.OnTutorialEnded -= onEnded);
        OnUnbind(() => tutorial.OnInfosSetted -= UpdateDismissal);
        UpdateDismissal();
    }

    public event Action? OnEntered;

    public IReadOnlyModelItem<int> Level => tavern.Level;
    public IReadOnlyModelItem<bool> IsMaxLevel => tavern.IsMaxLevel;
    public IReadOnlyModelItem<string> CapacityLabel => capacityLabel;
    public IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances => tavern.CurrentLevelChances;
    public IReadOnlyModelItemList<IHeroWithActivity> HeroesWithActivity => shown;
    public IReadOnlyModelItem<bool> FilterUsed => filterUsed;
    public IReadOnlyModelItem<bool> DismissHeroActive => dismissHeroActive;
    public ITimerViewModel DeliveryTimer => deliveryTimer;
    public IReadOnlyModelItem<bool> OnChangeInventory => onChangeInventory;
    public Func<IEnumerable<IHero>> Rows { get; set; } = () => [];

    public void Leave() => tavern.Leave();

    public void ShowUpgradeDialog() => tavern.ShowUpgradeDialog();

    public void ShowAvailableMercenaries() => tavern.ShowAvailableMercenaries();

    public void PurchaseTavernCapacity() => tavern.ShowPurchaseTavernCapacityDialog();

    public void ShowFiltersDialog() => tavern.ShowFiltersDialog();

    public void SetCurrentHero(IHero hero) => tavern.SetCurrentHero(hero);

    public void ShowHeroInfo()
    {
        if (tavern.CurrentHero.Value is { } hero && CanChange(hero)) tavern.ShowHeroInfo();
    }

    public bool HasNeighbour() => ListOpenRows().Count > 1;

    public void ShowNeighbour(int step)
    {
        List<IHero> rows = ListOpenRows();
        int shownRow = rows.FindIndex(hero => hero == tavern.CurrentHero.Value);
        if (shownRow >= 0) tavern.SetCurrentHero(rows[(shownRow + step + rows.Count) % rows.Count]);
    }

    public void DismissHero(IHero hero)
    {
        if (!dismissHeroActive || !CanChange(hero)) return;

        tavern.SetCurrentHero(hero);
        if (heroes.ExpectedHeroesCount <= tavern.SquadSize) windows.Event(TavernEntryState.GoDismissHeroNotAvailableMessage);
        else if (warehouse.HaveEnoughSpace(tavern.GetReturningEquipment())) windows.Event(TavernEntryState.GoToDismissDialogHero);
        else if (!tavern.IsExpandingWarehouse) windows.Event(TavernEntryState.GoToDismissWithExpandInventoryDialogHero);
    }

    public void WaitForUnloadHeroPressed() => windows.Event(TavernEntryState.GoToGarageDialogue);

    public void PushCarHeroPressed() => windows.Event(TavernEntryState.GoToGarageDialogue);

    public void OnMissionHeroPressed() => windows.Event(TavernEntryState.GoToMissioDialogue);

    public void OnHospitalHeroPressed() => windows.Event(TavernEntryState.GoToHospitalDialogue);

    public bool IsHeroCanEquipAny(IHero hero, int itemSlot, bool isTalisman) =>
        HeroSlots.CanFill(hero, isTalisman ? EquipmentSlotEnum.Talisman : EquipmentSlots.OfHero[itemSlot], warehouse.Items);

    /// <summary>
    /// Returns false if the server could reject changes to this hero, because he is being dismissed or may be in the squad of a mission that
    /// is starting.
    /// </summary>
    private bool CanChange(IHero hero) => !hero.DismissInProgress.Value && !outpost.AcceptingMissionInProcess.Value;

    /// <summary>Returns the listed heroes whose window can open. It cannot open for heroes who are away or being dismissed.</summary>
    private List<IHero> ListOpenRows() =>
        [.. Rows().Where(hero => tavern.FreeHeroes.Contains(hero) && !hero.DismissInProgress.Value)];

    private void UpdateCapacityLabel() => capacityLabel.Set(
        UITextHelper.NumberFormatter.Format(heroes.CurrentCapacity.Value) + "/"
        + UITextHelper.NumberFormatter.Format(heroes.MaxCapacity.Value));

    private void UpdateDismissal() => dismissHeroActive.Set(tutorial.IsTutorialEnded(TutorialGroupEnum.expedition));

    private void ApplyFilter(IFilterInfo filter)
    {
        filterUsed.Set(filter.IsActive);
        shown.RemoveRange([.. shown.Where(entry => !filter.IsMatch(entry.Hero))]);
        foreach (IHeroWithActivity entry in heroes.HeroesWithActivity.Except(shown).ToArray()) ShowIfMatching(entry);
    }

    private void ShowIfMatching(IHeroWithActivity entry)
    {
        if (tavern.Filter.Value.IsMatch(entry.Hero)) shown.Add(entry);
    }
}

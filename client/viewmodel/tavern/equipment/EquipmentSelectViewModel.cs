using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IEquipmentSelectViewModel : IInteractableViewModel
{
    /// <summary>What the hero wears in the selected slot.</summary>
    IReadOnlyModelItem<IItemViewModel?> CurrentItem { get; }

    IReadOnlyModelItem<IHero?> CurrentHero { get; }
    IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum { get; }
    IReadOnlyModelItemList<IItemViewModel> ItemsForDisplay { get; }

    /// <summary>A hero wears no two pieces of one type, but one may replace its like.</summary>
    bool CanEquipItem(IItemViewModel item);

    void EquipBest();
    void EquipItem(IItemViewModel item);
    void UnequipItem(IItemViewModel item);
    void EquipFirstItem();
    void OpenUpgradeTalismanWindow();
    void Back();
}

/// <summary>The window that offers what fits one slot of a hero, each compared with what he wears there.</summary>
public sealed class EquipmentSelectViewModel : NestedStateMachineViewModel<IEquipmentWindowState>, IEquipmentSelectViewModel
{
    private readonly INestedStateMachine windows;
    private readonly ITavernModel tavern;
    private readonly IWarehouseModel warehouse;
    private readonly ITalismanWindowModel talismanWindow;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItemWithoutCheck<IStatAndPowerItemViewModelInternal?> worn = new(null);
    private readonly ModelItemList<IStatAndPowerItemViewModelInternal> offers = [];

    public EquipmentSelectViewModel(
        INestedStateMachine windows, ITavernModel tavern, IWarehouseModel warehouse, ITalismanWindowModel talismanWindow,
        IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.windows = windows;
        this.tavern = tavern;
        this.warehouse = warehouse;
        this.talismanWindow = talismanWindow;
        this.toasts = toasts;
        BindWithoutArgument(tavern.SelectedSlotEnum, ListOffers);
        Bind(tavern.CurrentItem, ShowWorn);
        BindToAddItem(warehouse.Items, Offer, takeCurrentItems: false);
        BindToRemoveItem(warehouse.Items, Withdraw);
    }

    public IReadOnlyModelItem<IItemViewModel?> CurrentItem => worn;
    public IReadOnlyModelItem<IHero?> CurrentHero => tavern.CurrentHero;
    public IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum => tavern.SelectedSlotEnum;
    public IReadOnlyModelItemList<IItemViewModel> ItemsForDisplay => offers;

    public bool CanEquipItem(IItemViewModel item) =>
        item is not IEquipmentItemViewModel offer
        || CurrentHero.Value?.Equipment.Values.Any(gear => gear.Type == offer.Type && gear.Id != worn.Value?.Id) == false;

    public void EquipBest()
    {
        if (offers.Count == 0) return;

        IEnumerable<IItemViewModel> choice = offers.Where(offer => !talismanWindow.IsSacrificed(offer.Id)).OrderBy(offer => offer.Power);
        if (choice.LastOrDefault(CanEquipItem) is { } best) EquipItem(best);
        else toasts.AddNotStackableToast("tavern_equipmentselect_text_nomatchingitems", this);
    }

    public void EquipItem(IItemViewModel item)
    {
        // The second half of a double tap, or a piece that is on its way into a talisman.
        if (!offers.Contains(item) || talismanWindow.IsSacrificed(item.Id)) return;

        if (!CanEquipItem(item)) toasts.AddNotStackableToast("tavern_equipmentselect_text_equipsametypes", this);
        else if (item is ITalismanItemViewModel) tavern.EquipTalisman(item.Id);
        else tavern.EquipEquipment(item.Id);
    }

    public void UnequipItem(IItemViewModel item)
    {
        if (worn.Value?.Id != item.Id) return;

        if (item is ITalismanItemViewModel) tavern.UnequipTalisman(item.Id);
        else tavern.UnequipEquipment(item.Id);
    }

    public void EquipFirstItem() => EquipItem(offers[0]);

    public void OpenUpgradeTalismanWindow()
    {
        if (CurrentHero.Value is not { } hero) return;

        talismanWindow.SetTalisman(tavern.CurrentItem.Value, TalismanLocation.Tavern, hero.Id);
        windows.Event(EquipmentWindowState.OpenTalismanWindow);
    }

    public void Back() => windows.Event(ClosableState.CloseButton);

    private void ListOffers()
    {
        offers.ClearCollection();
        foreach (IItem item in warehouse.Items) Offer(item);
    }

    private void Offer(IItem item)
    {
        if (CurrentHero.Value is not { } hero || !HeroSlots.Fits(item, hero, SelectedSlotEnum.Value)) return;

        IStatAndPowerItemViewModelInternal offer = ItemComparison.CreateViewModel(item, hero, EquipItem);
        offer.UpdateDifference(worn.Value);
        offers.Add(offer);
    }

    private void Withdraw(IItem item) => offers.RemoveRange([.. offers.Where(offer => offer.Id == item.Id)]);

    private void ShowWorn(IItem? item)
    {
        worn.Set(item is not null && CurrentHero.Value is { } hero ? ItemComparison.CreateViewModel(item, hero, UnequipItem) : null);
        foreach (IStatAndPowerItemViewModelInternal offer in offers) offer.UpdateDifference(worn.Value);
    }
}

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
    /// <summary>The item that the hero wears in the selected slot.</summary>
    IReadOnlyModelItem<IItemViewModel?> CurrentItem { get; }

    IReadOnlyModelItem<IHero?> CurrentHero { get; }
    IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum { get; }
    IReadOnlyModelItemList<IItemViewModel> ItemsForDisplay { get; }

    /// <summary>Whether the hero can wear the item together with those in his other slots.</summary>
    bool CanEquipItem(IItemViewModel item);

    /// <summary>Whether <see cref="EquipBest"/> would equip an item.</summary>
    bool HasBetter();

    /// <summary>
    /// Equips the best item in the selected slot. If there is no better item for this slot, selects the next slot for which there is one
    /// and equips that. Never replaces a talisman.
    /// </summary>
    void EquipBest();

    void EquipItem(IItemViewModel item);
    void UnequipItem(IItemViewModel item);
    void EquipFirstItem();
    void OpenUpgradeTalismanWindow();
    void Back();
}

/// <summary>
/// View-model of the window with all items for one equipment slot of a hero. It compares each item with the one that the hero wears in this
/// slot.
/// </summary>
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
        BindToRemoveItem(warehouse.Items, RemoveOffer);
    }

    public IReadOnlyModelItem<IItemViewModel?> CurrentItem => worn;
    public IReadOnlyModelItem<IHero?> CurrentHero => tavern.CurrentHero;
    public IReadOnlyModelItem<EquipmentSlotEnum> SelectedSlotEnum => tavern.SelectedSlotEnum;
    public IReadOnlyModelItemList<IItemViewModel> ItemsForDisplay => offers;

    public bool CanEquipItem(IItemViewModel item) =>
        item is not IEquipmentItemViewModel offer
        || (CurrentHero.Value is { } hero && HeroSlots.CanWear(hero, offer.Type, worn.Value?.Id));

    public bool HasBetter() => FindBetter() is not null;

    public void EquipBest()
    {
        if (FindBetter() is not var (slot, index, best))
        {
            toasts.AddNotStackableToast("tavern_equipmentselect_text_nomatchingitems", this);
            return;
        }

        if ((slot, index) != (SelectedSlotEnum.Value, tavern.SelectedSlotIndex))
        {
            tavern.SelectedSlotIndex = index;
            tavern.SetEquipmentSlotEnum(slot);
            tavern.SetEquipmentItem(CurrentHero.Value!.GetItemIn(slot, index));
        }

        EquipItem(offers.First(offer => offer.Id == best.Id));
    }

    public void EquipItem(IItemViewModel item)
    {
        // Ignore the second click of a double click, and clicks on an item that is being recycled or used up to upgrade a talisman.
        if (!offers.Contains(item) || !warehouse.CanRecycle.Value || talismanWindow.IsSacrificed(item.Id)) return;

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
        talismanWindow.ShowEquipment();
        windows.Event(EquipmentWindowState.OpenTalismanWindow);
    }

    public void Back() => windows.Event(ClosableState.CloseButton);

    /// <summary>
    /// Returns the next slot for which the warehouse contains a better item, starting with the selected one, and the best item for it.
    /// </summary>
    private (EquipmentSlotEnum Slot, int Index, IItem Best)? FindBetter()
    {
        if (CurrentHero.Value is not { } hero) return null;

        IReadOnlyList<(EquipmentSlotEnum Slot, int Index)> slots = HeroSlots.Of(hero);
        int selected = slots.TakeWhile(place => place != (SelectedSlotEnum.Value, tavern.SelectedSlotIndex)).Count();
        foreach ((EquipmentSlotEnum slot, int index) in slots.Skip(selected).Concat(slots.Take(selected)))
        {
            IItem? worn = hero.GetItemIn(slot, index);
            IItem? best = warehouse.Items
                .Where(item => HeroSlots.Fits(item, hero, slot) && !talismanWindow.IsSacrificed(item.Id) && IsDifferent(item, worn))
                .MaxBy(Rank);
            if (best is not null && (worn is null || IsBetter(best, worn))) return (slot, index, best);
        }

        return null;

        // Some stats do not increase the power. Of two items with equal power, the rarer one normally has more of these stats.
        (decimal Power, RarityEnum Rarity) Rank(IItem item) => (ItemComparison.GetPower(item, hero), item.Rarity);

        // Talismans are never replaced automatically, because the player may have upgraded them.
        bool IsBetter(IItem item, IItem worn) => worn is not ITalismanItem && Rank(item).CompareTo(Rank(worn)) > 0;

        bool IsDifferent(IItem item, IItem? replaced) =>
            item is not IEquipmentItem offer || HeroSlots.CanWear(hero, offer.Type, replaced?.Id);
    }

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

    private void RemoveOffer(IItem item) => offers.RemoveRange([.. offers.Where(offer => offer.Id == item.Id)]);

    private void ShowWorn(IItem? item)
    {
        worn.Set(item is not null && CurrentHero.Value is { } hero ? ItemComparison.CreateViewModel(item, hero, UnequipItem) : null);
        foreach (IStatAndPowerItemViewModelInternal offer in offers) offer.UpdateDifference(worn.Value);
    }
}

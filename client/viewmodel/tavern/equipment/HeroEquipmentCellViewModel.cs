using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHeroEquipmentCellViewModel
{
    string ClassWeapon { get; }

    /// <summary>The item that the hero wears in this slot. A click on it opens the selection window.</summary>
    IReadOnlyModelItem<IItemViewModel?> EquipmentViewModel { get; }

    /// <summary>Whether the warehouse contains an item for this slot.</summary>
    bool HaveItems { get; }

    /// <summary>Whether the hero can wear an item from the warehouse in this slot. Only valid while the slot is empty.</summary>
    bool CanBeFilled { get; }

    EquipmentSlotEnum Type { get; }

    void EmptyCellClicked();
}

/// <summary>View-model of an equipment slot in the window of the selected hero.</summary>
public sealed class HeroEquipmentCellViewModel : BaseBindable, IHeroEquipmentCellViewModel
{
    private readonly ITavernModel tavern;
    private readonly IWarehouseModel warehouse;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly INestedStateMachine windows;
    private readonly int cellIndex;
    private readonly ModelItemWithoutCheck<IItemViewModel?> worn = new(null);

    public HeroEquipmentCellViewModel(
        ITavernModel tavern, IWarehouseModel warehouse, IToastNotificationsViewModelInternal toasts, INestedStateMachine windows,
        int cellIndex, EquipmentSlotEnum type)
    {
        this.tavern = tavern;
        this.warehouse = warehouse;
        this.toasts = toasts;
        this.windows = windows;
        this.cellIndex = cellIndex;
        Type = type;
        BindWithoutArgument(tavern.CurrentHero, Refresh);
        tavern.UpdateHeroEquip += Refresh;
        OnUnbind(() => tavern.UpdateHeroEquip -= Refresh);
    }

    public string ClassWeapon => tavern.CurrentHero.Value?.ClassWeapon ?? "";
    public IReadOnlyModelItem<IItemViewModel?> EquipmentViewModel => worn;
    public bool HaveItems => tavern.CurrentHero.Value is { } hero && warehouse.Items.Any(item => HeroSlots.Fits(item, hero, Type));
    public bool CanBeFilled => tavern.CurrentHero.Value is { } hero && HeroSlots.CanFill(hero, Type, warehouse.Items);
    public EquipmentSlotEnum Type { get; }

    private bool IsLocked => Type == EquipmentSlotEnum.Talisman && cellIndex >= tavern.CurrentHero.Value?.TalismanCount.Value;

    public void EmptyCellClicked()
    {
        if (HaveItems && !IsLocked) OpenSelection(null);
        else toasts.AddNotStackableToast("not_available_equip", this);
    }

    private void Refresh()
    {
        if (tavern.CurrentHero.Value is not { } hero) return;

        IItem? item = hero.GetItemIn(Type, cellIndex);
        worn.Set(item is null ? null : ItemComparison.CreateViewModel(item, hero, _ => OpenSelection(item)));
    }

    private void OpenSelection(IItem? item)
    {
        // Do not open the selection during a promotion. If the new class needs another type of weapon, the server rejects the old type.
        if (tavern.IsLevelUpHeroInProgress.Value && tavern.CurrentHero.Value?.MasterLevelUpgradeRequired.Value == true) return;

        tavern.SetEquipmentSlotEnum(Type);
        tavern.SelectedSlotIndex = cellIndex;
        tavern.SetEquipmentItem(item);
        windows.Event(HeroInfoDialogState.GoToEquipmentWindow);
    }
}

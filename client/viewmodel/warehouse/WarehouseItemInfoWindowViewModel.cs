using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IWarehouseItemInfoWindowViewModel : IBaseItemInfoWindowViewModel
{
    IReadOnlyModelItemList<IActionInfo> ButtonActions { get; }

    /// <summary>Whether the stack contains more than one item.</summary>
    IReadOnlyModelItem<bool> HasSeveral { get; }

    IReadOnlyModelItem<bool> IsLockButtonActive { get; }

    /// <summary>Whether a share button would be available for the displayed item. This is the case for equipment.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsShareButtonActive { get; }

    void LockButtonClick();
    void TutorialSalvage();
}

/// <summary>View-model of the item window in the warehouse. Its buttons depend on the type of the item.</summary>
public sealed class WarehouseItemInfoWindowViewModel
    : BaseItemInfoWindowViewModel<IItemInfoState>, IWarehouseItemInfoWindowViewModel, ISoundEventSource
{
    private readonly ModelItemList<IActionInfo> buttonActions = [];
    private readonly ModelItem<bool> isQuantityPositive = new(false);
    private readonly ModelItem<bool> hasSeveral = new(false);
    private readonly ModelItem<bool> isCanRecycle = new(false);
    private readonly BindingGroup itemBindings;
    private readonly IItemInfoWindowModel model;
    private readonly ISoundManagerReceiver sounds;
    private readonly IToastNotificationsViewModelInternal toasts;

    public WarehouseItemInfoWindowViewModel(
        IItemInfoWindowModel model, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
        ICommonItemStatViewModelFactory statFactory, ISoundManagerReceiver sounds, IToastNotificationsViewModelInternal toasts)
        : base(model, chests, windows, statFactory)
    {
        this.model = model;
        this.sounds = sounds;
        this.toasts = toasts;
        itemBindings = Own(new BindingGroup());
        Bind(model.Item, OnItemChanged);
    }

    public IReadOnlyModelItemList<IActionInfo> ButtonActions => buttonActions;
    public IReadOnlyModelItem<bool> HasSeveral => hasSeveral;
    public IReadOnlyModelItem<bool> IsLockButtonActive => model.IsLockActionActive;
    public IReadOnlyModelItem<bool> IsShareButtonActive => model.IsShareActionActive;

    public void LockButtonClick() => model.Lock();

    public void TutorialSalvage() => Recycle();

    /// <summary>Creates the cell of an item as in the warehouse, where cells also show locks and the levels of talismans.</summary>
    protected override Items.IItemViewModel CreateItemViewModel(IItem item) => Warehouse.ItemViewModelFactory.Create(item);

    protected override string? GetContentKey(IItem item) =>
        item is IModItem mod ? ModSalvage.KeyOf(mod.Rarity) : base.GetContentKey(item);

    private void OnItemChanged(IItem? item)
    {
        itemBindings.Dispose();
        if (item is null) return;

        IReadOnlyModelItem<bool> isLocked = (item as ILockableItem)?.IsLocked ?? new ModelItem<bool>(false);
        itemBindings.FollowAll([isLocked, model.CanRecycle], () => isCanRecycle.Set(!isLocked.Value && model.CanRecycle.Value));
        if (item is IStackableItem stack) itemBindings.Follow(stack.Count, Count);
        buttonActions.Set([.. ActionsFor(item)]);
    }

    private void Count(int count)
    {
        isQuantityPositive.Set(count > 0);

        // Do not change the buttons when no item is left, because the window is then fading out.
        if (count > 0) hasSeveral.Set(count > 1);
    }

    private ActionInfo[] ActionsFor(IItem item) => item switch
    {
        IEquipmentItem =>
            [new("reroll", Reforge), Recycling("disassemble", Recycle, () => ShowError("warehouse_equipinfo_dissasemble_txt_blocked"))],
        ITalismanItem => [new("upgrade", model.UpgradeTalisman)],
        IContractItem => [Recycling("disassemble_contractitem", Recycle), RecyclingAll("disassemble_many_contractitem")],

        // For fuel cans, the buttons have their own texts. The actions are the same as for other items that can be dismantled.
        IRecyclableItem when FuelSalvage.Keys.Any(can => item.Key.StartsWith(can, StringComparison.Ordinal)) =>
        [
            Recycling("disassemble", Recycle) with { TextKey = "disassemble_fuel" },
            RecyclingAll("disassemble_many") with { TextKey = "disassemble_many_fuel" },
        ],
        IRecyclableItem => [Recycling("disassemble", Recycle), RecyclingAll("disassemble_many")],
        INaniteItem when model.IsNaniteSelectAction.Value =>
            [new("general_use", model.SelectNanite, isQuantityPositive, () => ShowError("reforge_naniteinfo_txt_absent"))],
        _ => [],
    };

    private ActionInfo Recycling(string key, Action recycle, Action? refuse = null) =>
        new(key, recycle, isCanRecycle, refuse, IsRecycling: true);

    private ActionInfo RecyclingAll(string key) => Recycling(key, RecycleMany) with { IsForAll = true };

    private void Reforge()
    {
        if (model.Item.Value is IEquipmentItem { IsReliquary: true }) toasts.AddToast("cannot_reforge_reliquary_item");
        else model.RerollStats();
    }

    private void Recycle()
    {
        if (model.CanRecycle.Value) model.Recycle(result => Report(result, AllSounds.Play.Downtown.WarehouseDissasembleone));
    }

    private void RecycleMany()
    {
        if (model.CanRecycle.Value) model.RecycleMany(result => Report(result, AllSounds.Play.Downtown.WarehouseDissasemblemany));
    }

    private void Report(RecycleResult result, string successSound)
    {
        if (result.Status == RecycleResultEnum.Success) sounds.RaiseEvent(this, successSound);
        else if (result.Status != RecycleResultEnum.NotEnoughResourcesSpace) ShowError("workshop_text_no_inventory_space");
    }

    private void ShowError(string textKey) => toasts.AddNotStackableToast(textKey, this);
}

using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface IItemInfoWindowModel : IBaseItemInfoModel
{
    IReadOnlyModelItem<bool> IsLockActionActive { get; }

    IReadOnlyModelItem<bool> CanRecycle { get; }

    /// <summary>Whether the window was opened to select a nanite for a reforge.</summary>
    IReadOnlyModelItem<bool> IsNaniteSelectAction { get; }

    void SetNaniteSelectItem(IItem item);

    /// <summary>Locks the item, or unlocks it if it is locked.</summary>
    void Lock();
    void Recycle(Action<RecycleResult> callback);
    void RecycleMany(Action<RecycleResult> callback);
    void RerollStats();
    void UpgradeTalisman();
    void SelectNanite();
    void Close();

    /// <summary>Whether the share button is available for the displayed item. This is the case for equipment.</summary>
    /// <remarks>Part of the public API. The game itself has no share button.</remarks>
    IReadOnlyModelItem<bool> IsShareActionActive { get; }

    /// <summary>
    /// Whether the displayed item is equipment. Its stats can be rerolled unless <see cref="IEquipmentItem.IsReliquary"/> is true.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsRerollStatsActionActive { get; }

    /// <summary>Whether the displayed item can be upgraded as a talisman.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsUpgraTalismanActionActive { get; }
}

public interface IItemInfoWindowModelInternal : IRecycleRetryHolder
{
    void ContractItemRecycleConfirmationDialogueAccept();
    void ContractItemRecycleConfirmationDialogueDecline();
}

/// <summary>Manages the item window of the warehouse, and executes the player's actions on the displayed item.</summary>
public sealed class ItemInfoWindowModel : BaseItemInfoModel, IItemInfoWindowModel, IItemInfoWindowModelInternal, ITickable
{
    private readonly ModelItem<bool> isLockable = new(false);
    private readonly ModelItem<bool> isEquipment = new(false);
    private readonly ModelItem<bool> isTalisman = new(false);
    private readonly ModelItem<bool> isNaniteSelectAction = new(false);
    private readonly IWarehouseModel warehouse;
    private readonly ITalismanWindowModel talismanWindow;
    private readonly IItemReforgeModel reforge;
    private readonly IAccessibilityStatesModel gate;
    private readonly LossConfirmation lossConfirmation;
    private readonly IWallet wallet;
    private Action? contractRecycle;

    public ItemInfoWindowModel(
        IWarehouseModel warehouse, ITalismanWindowModel talismanWindow, IItemReforgeModel reforge, IAccessibilityStatesModel gate,
        LossConfirmation lossConfirmation, IWallet wallet)
    {
        this.warehouse = warehouse;
        this.talismanWindow = talismanWindow;
        this.reforge = reforge;
        this.gate = gate;
        this.lossConfirmation = lossConfirmation;
        this.wallet = wallet;
        warehouse.Items.BindToRemoveItem(gone =>
        {
            if (gone == Item.Value) SetItemForDisplay(null);
        });
    }

    private delegate Task<RecycleResult> RecycleRequest(IRecyclableItem item, bool force);

    public IReadOnlyModelItem<bool> IsLockActionActive => isLockable;
    public IReadOnlyModelItem<bool> IsShareActionActive => isEquipment;
    public IReadOnlyModelItem<bool> CanRecycle => warehouse.CanRecycle;
    public IReadOnlyModelItem<bool> IsRerollStatsActionActive => isEquipment;
    public IReadOnlyModelItem<bool> IsUpgraTalismanActionActive => isTalisman;
    public IReadOnlyModelItem<bool> IsNaniteSelectAction => isNaniteSelectAction;
    public RecycleRetry RecycleRetry { get; } = new();

    private bool IsOpenAndEmpty => Item.Value is null && NestedStateMachine.CurrentState is IItemInfoState;

    public override void SetItemForDisplay(IItem? item) => Show(item, toSelectNanite: false);

    public void SetNaniteSelectItem(IItem item) => Show(item, toSelectNanite: true);

    public void Lock()
    {
        if (Item.Value is not ILockableItem item || IsBeingUsedUp(item)) return;

        if (item.IsLocked.Value) warehouse.Unlock(item);
        else warehouse.Lock(item);
    }

    public void Recycle(Action<RecycleResult> callback) => ConfirmAndRecycle(warehouse.Recycle, callback);

    public void RecycleMany(Action<RecycleResult> callback) => ConfirmAndRecycle(warehouse.RecycleMany, callback);

    public void RerollStats()
    {
        if (Item.Value is IEquipmentItem item && !IsBeingUsedUp(item)) warehouse.RerollStats(item);
    }

    public void UpgradeTalisman()
    {
        if (Item.Value is not ITalismanItem talisman || talismanWindow.IsSacrificed(talisman.Id)) return;

        talismanWindow.SetTalisman(talisman, TalismanLocation.Warehouse, heroId: 0);
        talismanWindow.ToUpgradeTalisman();
    }

    public void SelectNanite() => reforge.NaniteUsed();

    public void Close() => ResetItem();

    public void ContractItemRecycleConfirmationDialogueAccept() => contractRecycle?.Invoke();

    public void ContractItemRecycleConfirmationDialogueDecline() => contractRecycle = null;

    /// <summary>
    /// Closes the window if its item no longer exists. If a reward is waiting, the reward window opens instead and then leads to the item
    /// list.
    /// </summary>
    public void Tick()
    {
        if (IsOpenAndEmpty) gate.TryOpen();
        if (IsOpenAndEmpty) Close();
    }

    /// <summary>Whether the item may no longer exist when the next request reaches the server.</summary>
    private bool IsBeingUsedUp(IItem item) => !CanRecycle.Value || talismanWindow.IsSacrificed(item.Id);

    private void Show(IItem? item, bool toSelectNanite)
    {
        isNaniteSelectAction.Set(toSelectNanite); // before the item, because its listeners choose the buttons
        base.SetItemForDisplay(item);
        isLockable.Set(item is ILockableItem);
        isEquipment.Set(item is IEquipmentItem);
        isTalisman.Set(item is ITalismanItem);
    }

    private void ConfirmAndRecycle(RecycleRequest request, Action<RecycleResult> callback)
    {
        if (Item.Value is not IRecyclableItem item) return;
        if (!CanRecycle.Value) throw new InvalidOperationException();

        if (item is IContractItem)
        {
            contractRecycle = () => Send(request, item, callback);
            NestedStateMachine.Event(ItemInfoState.ContractItemRecycleConfirmation);
        }
        else
        {
            // Recycling a chest opens it and gives the player its contents, so no confirmation is needed.
            lossConfirmation.Confirm(item is IChestItem ? [] : [item], () => Send(request, item, callback));
        }
    }

    private void Send(RecycleRequest request, IRecyclableItem item, Action<RecycleResult> callback)
    {
        // A quest may have removed the item while the confirmation was open, or another request may be using up the last unit.
        if (!warehouse.Items.Contains(item) || talismanWindow.IsSacrificed(item.Id)) return;
        if (!wallet.CanPay(new HeldItemPriceUnit(item, 1))) return;

        request(item, force: false).ContinueWithCallbacks(result =>
        {
            Finish(result);
            if (result.Status != RecycleResultEnum.NotEnoughResourcesSpace) return;

            RecycleRetry.Offer(NestedStateMachine, ItemInfoState.NotEnoughSpaceForRecycle, () =>
            {
                if (warehouse.Items.Contains(item)) request(item, force: true).ContinueWithCallbacks(Finish);
            });
        });

        void Finish(RecycleResult result)
        {
            callback(result);
            if (result.Status == RecycleResultEnum.Success) gate.TryOpen();
        }
    }
}

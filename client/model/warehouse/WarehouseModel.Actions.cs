using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

// This part sends the player's actions on items to the server, and opens the windows for some of them.
public sealed partial class WarehouseModel
{
    private readonly ModelItem<bool> canRecycle = new(true);

    public IReadOnlyModelItem<bool> CanRecycle => canRecycle;

    public RecycleRetry RecycleRetry { get; } = new();

    public void ShowRecycleByRarityWindow() => windows.Event(WarehouseEntryState.RecycleByRarity);

    public void ShowItemInfoWindow(ulong itemId)
    {
        itemWindow.SetItemForDisplay(GetItem(itemId));
        windows.Event(WarehouseEntryState.ShowItemInfo);
    }

    public void RerollStats(IEquipmentItem item)
    {
        reforge.SetItem(item);
        windows.Event(ItemInfoState.ShowItemReforge);
    }

    public void Lock(ILockableItem item) => SendLockChange(() => client.Session.LockItem(item.Id));

    public void Unlock(ILockableItem item) => SendLockChange(() => client.Session.UnlockItem(item.Id));

    public async Task<RecycleResult> Recycle(IRecyclableItem item, bool force)
    {
        using (Reserve(item, 1)) return await RecycleExclusively("!canRecycle", () => client.Session.RecycleItem(item.Id, force));
    }

    public async Task<RecycleResult> RecycleMany(IRecyclableItem item, bool force)
    {
        using (Reserve(item, item.Units))
            return await RecycleExclusively("!canRecycleMany", () => client.Session.RecycleManyItems(item.Id, force));
    }

    public Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force) =>
        RecycleExclusively("!canRecycleByRarity", () => client.Session.RecycleByRarity(rarity, force));

    public void RecycleItem(ulong itemId, Action<RecycleResult> callback)
    {
        if (!canRecycle || GetItem(itemId) is not IRecyclableItem item) throw new InvalidOperationException();

        Recycle(item, force: false).ContinueWithCallbacks(result =>
        {
            if (result.Status == RecycleResultEnum.Success) callback(result);
            if (result.Status != RecycleResultEnum.NotEnoughResourcesSpace) return;

            RecycleRetry.Offer(windows, WarehouseEntryState.NotEnoughSpaceForRecycle, () =>
            {
                if (items.Contains(item)) Recycle(item, force: true).ContinueWithCallbacks(callback);
            });
        });
    }

    public void DestroyItem(ulong itemId) => DestroyExclusively(itemId, _ => 1, client.Session.DestroyItemAsync);

    public void DestroyItems(ulong itemId) => DestroyExclusively(itemId, item => item.Units, client.Session.DestroyItemsAsync);

    private async Task<RecycleResult> RecycleExclusively(string error, Func<Task<RecycleResult>> request)
    {
        if (!canRecycle) throw new InvalidOperationException(error);

        using (BusyFlag.Lower(canRecycle)) return await request();
    }

    private void DestroyExclusively(ulong itemId, Func<IItem, int> countUnits, Func<ulong, Task> request)
    {
        if (!canRecycle) return;

        IItem item = GetItem(itemId);
        lossConfirmation.Confirm([item], () => Destroy().ContinueWithCallbacks(null));

        async Task Destroy()
        {
            // Another request, for example for crafting, may be using up the last unit.
            if (!items.Contains(item) || !wallet.CanPay(new HeldItemPriceUnit(item, 1))) return;

            using (BusyFlag.Lower(canRecycle))
            using (Reserve(item, countUnits(item)))
                await request(itemId);
        }
    }

    /// <summary>
    /// Reserves items that a request removes. Until the response arrives, the player cannot use them for anything else, for example for
    /// crafting.
    /// </summary>
    private IDisposable Reserve(IItem item, int units) => wallet.Reserve(new Price.Price(new HeldItemPriceUnit(item, units)));

    /// <summary>
    /// Sends a request to lock or unlock an item. Recycling is disabled until the response arrives, because the server could otherwise
    /// recycle an item that the player has just locked.
    /// </summary>
    private void SendLockChange(Action request)
    {
        canRecycle.Set(false);
        request();
    }
}

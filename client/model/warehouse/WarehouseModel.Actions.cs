using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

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

    public Task<RecycleResult> Recycle(IRecyclableItem item, bool force) =>
        RecycleExclusively("!canRecycle", () => client.Session.RecycleItem(item.Id, force));

    public Task<RecycleResult> RecycleMany(IRecyclableItem item, bool force) =>
        RecycleExclusively("!canRecycleMany", () => client.Session.RecycleManyItems(item.Id, force));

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

    public void DestroyItem(ulong itemId) => DestroyExclusively(itemId, () => client.Session.DestroyItemAsync(itemId));

    public void DestroyItems(ulong itemId) => DestroyExclusively(itemId, () => client.Session.DestroyItemsAsync(itemId));

    private async Task<RecycleResult> RecycleExclusively(string error, Func<Task<RecycleResult>> request)
    {
        if (!canRecycle) throw new InvalidOperationException(error);

        using (BusyFlag.Lower(canRecycle)) return await request();
    }

    private void DestroyExclusively(ulong itemId, Func<Task> request)
    {
        if (!canRecycle) return;

        IItem item = GetItem(itemId);
        lossConfirmation.Confirm([item], () => Destroy().ContinueWithCallbacks(null));

        async Task Destroy()
        {
            if (!items.Contains(item)) return;

            using (BusyFlag.Lower(canRecycle)) await request();
        }
    }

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

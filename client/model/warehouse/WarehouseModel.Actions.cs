using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

// The player's actions on items. Each action sends a request, and the server reports its effect as a change of the items.
public sealed partial class WarehouseModel
{
    private readonly ModelItem<bool> canRecycle = new(true);

    public IReadOnlyModelItem<bool> CanRecycle => canRecycle;

    public RecycleRetry RecycleRetry { get; } = new();

    public void ShowRecycleByRarityWindow() => windows.Event(WarehouseEntryState.RecycleByRarity);

    public void ShowItemInfoWindow(ulong itemId)
    {
        itemWindow.SetItemForDisplay(Held(itemId));
        windows.Event(WarehouseEntryState.ShowItemInfo);
    }

    public void RerollStats(IEquipmentItem item)
    {
        reforge.SetItem(item);
        windows.Event(ItemInfoState.ShowItemReforge);
    }

    public void Lock(ILockableItem item) => ChangeLock(() => client.Session.LockItem(item.Id));

    public void Unlock(ILockableItem item) => ChangeLock(() => client.Session.UnlockItem(item.Id));

    public Task<RecycleResult> Recycle(IRecyclableItem item, bool force) =>
        RecycleAlone("!canRecycle", () => client.Session.RecycleItem(item.Id, force));

    public Task<RecycleResult> RecycleMany(IRecyclableItem item, bool force) =>
        RecycleAlone("!canRecycleMany", () => client.Session.RecycleManyItems(item.Id, force));

    public Task<RecycleResult> RecycleByRarity(RarityEnum rarity, bool force) =>
        RecycleAlone("!canRecycleByRarity", () => client.Session.RecycleByRarity(rarity, force));

    public void RecycleItem(ulong itemId, Action<RecycleResult> callback)
    {
        if (!canRecycle || Held(itemId) is not IRecyclableItem item) throw new InvalidOperationException();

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

    public void DestroyItem(ulong itemId) => DestroyAlone(itemId, () => client.Session.DestroyItemAsync(itemId));

    public void DestroyItems(ulong itemId) => DestroyAlone(itemId, () => client.Session.DestroyItemsAsync(itemId));

    private async Task<RecycleResult> RecycleAlone(string refusal, Func<Task<RecycleResult>> request)
    {
        if (!canRecycle) throw new InvalidOperationException(refusal);

        using (BusyFlag.Lower(canRecycle)) return await request();
    }

    private void DestroyAlone(ulong itemId, Func<Task> request)
    {
        if (!canRecycle) return;

        IItem item = Held(itemId);
        precious.GiveUp([item], () => Destroy().ContinueWithCallbacks(null));

        async Task Destroy()
        {
            if (!items.Contains(item)) return;

            using (BusyFlag.Lower(canRecycle)) await request();
        }
    }

    /// <summary>
    /// Disables recycling until the response arrives. Otherwise an item could be recycled although the player has just locked it.
    /// </summary>
    private void ChangeLock(Action request)
    {
        canRecycle.Set(false);
        request();
    }
}

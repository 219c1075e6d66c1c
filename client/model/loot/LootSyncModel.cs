using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.LootSync;

/// <summary>Lets the player move items between copies of the loot and the trunk. Only the final changes are sent to the server.</summary>
public sealed class LootSyncModel(IClient client, INestedStateMachine windows, IItemInfoModel itemInfo)
    : ILootSyncModel, ILootSyncModelInternal
{
    private readonly ItemPile loot = new();
    private readonly ItemPile trunk = new();
    private readonly ModelItem<int> trunkWeightCurrent = new(0);
    private readonly ModelItem<int> trunkWeightMaxCapacity = new(0);
    private readonly PendingRequest isTrunkRequested = new(client);
    private TrunkSnapshot startPoint = new([]);

    public IReadOnlyModelItemList<IItem> Loot => loot.Items;
    public IReadOnlyModelItemList<IItem> CarTrunk => trunk.Items;
    public IReadOnlyModelItem<int> TrunkWeightCurrent => trunkWeightCurrent;
    public IReadOnlyModelItem<int> TrunkWeightMaxCapacity => trunkWeightMaxCapacity;
    public IReadOnlyModelItem<bool> IsTrunkRequested => isTrunkRequested;

    public void SetTrunkCapacity(int capacity) => trunkWeightMaxCapacity.Set(capacity);

    public void SetTrunkItems(IEnumerable<IItem> trunkItems)
    {
        trunk.Set(trunkItems);
        trunkWeightCurrent.Set(trunk.Weight);
        ResetStartPoint();
        isTrunkRequested.Set(false);
    }

    public void CheckForLoot() => client.Session.CheckForLoot();

    public void CheckForLootResult(IEnumerable<IItem> lootItems, IEnumerable<IItem> carItems)
    {
        SetTrunkItems(carItems);
        loot.Set(lootItems);
        windows.Event(Loot.Count == 0 ? CheckForLootState.ToMap : CheckForLootState.ToLootSync, requireTransition: false);
    }

    public void UpdateTrunk()
    {
        ResetStartPoint();
        ConfirmLootSync();
    }

    public bool HasRoomFor(IItem item) => trunkWeightCurrent + item.Weight <= trunkWeightMaxCapacity;

    public bool MoveToTrunk(ulong id)
    {
        if (loot.Find(id) is not { } item || !HasRoomFor(item)) return false;

        Move(item, loot, trunk);
        return true;
    }

    public void MoveToLoot(ulong id)
    {
        // While the client waits for the current trunk from the server, the player cannot remove items from it. The response would put them
        // back.
        if (!isTrunkRequested && trunk.Find(id) is { } item) Move(item, trunk, loot);
    }

    public bool CollectAllButtonPressed()
    {
        while (Loot is [.., var last])
            if (!MoveToTrunk(last.Id)) return false;

        LeaveButtonPressed();
        return true;
    }

    public void LeaveButtonPressed()
    {
        ConfirmLootSync();
        windows.Event(LootSyncState.Leave);
    }

    public void AskToLeave() => windows.Event(LootSyncState.AskToLeave);

    public void DiscardTrash() => ConfirmLootSync();

    public void ToDiscardtrashDialogue() => windows.Event(ExpeditionInventoryState.DiscardDialogue);

    public void ShowLootItemInfo(ulong id) => ShowInfo(loot.Find(id));

    public void ShowTrunkItemInfo(ulong id) => ShowInfo(trunk.Find(id));

    private void ShowInfo(IItem? item)
    {
        if (item is null) return;

        itemInfo.SetItemForDisplay(item);
        windows.Event(ExpeditionInventoryState.ItemInfo);
    }

    private void Move(IItem item, ItemPile from, ItemPile to)
    {
        to.Put(from.TakeOne(item));
        trunkWeightCurrent.Set(trunk.Weight);
    }

    private void ResetStartPoint()
    {
        loot.Set([]);
        startPoint = new TrunkSnapshot(CarTrunk);
    }

    private void ConfirmLootSync()
    {
        // The start point is reset before the changes are sent. If the player presses the button twice, the second request then contains no
        // changes. The server could reject the same changes a second time.
        TrunkSnapshot start = startPoint;
        ResetStartPoint();
        TrunkSnapshot end = startPoint;
        isTrunkRequested.Set(true);
        client.Session.LootSync(end.StacksChangedSince(start), end.Ids.Except(start.Ids), start.Ids.Except(end.Ids));
    }
}

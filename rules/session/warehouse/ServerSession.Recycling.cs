using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Recycles items and opens chests. If there is not enough space, the response contains a status instead of an error. With "Force", the
// player accepts the loss of resources that do not fit.
public partial class ServerSession
{
    private Recycler Recycler => new(stuff, modelPlayer, Drops);

    [RemotingMethod(nameof(Calls.RecycleItem))]
    public Msg.RecycleResponse RecycleItem(Msg.RecycleItemArgs args)
    {
        Item item = GetHeldItem(args.ItemId);
        if (Recycler.CheckRoomForContent(item) is not RecycleResultEnum.Success and var rejection) return new(rejection);

        bool forcePut = item is ChestItem { ForcePut: true };
        InventoryChangeDelta yield = Recycler.YieldOf(item, 1);
        if (!forcePut && !args.Force && !Recycler.CanFitRecycleResult(yield)) return new(RecycleResultEnum.NotEnoughResourcesSpace);

        Item recycled = modelPlayer.Inventory.TakeOne(item.Id, out ItemsHolder.TakeResult taken);
        return FinishRecycling([recycled], taken, yield, forcePut);
    }

    [RemotingMethod(nameof(Calls.RecycleManyItems))]
    public Msg.RecycleResponse RecycleManyItems(Msg.RecycleManyItemsArgs args)
    {
        if (!modelPlayer.Inventory.Contains(args.ItemId))
            throw new InvalidOperationException($"{nameof(Inventory)} does not contain {args.ItemId} id item.");
        Item item = modelPlayer.Inventory.Get(args.ItemId);
        if (item is not IRecyclableItem)
            throw new NotSupportedException(item.Key + " key item does not implement IRecyclableItem interface.");
        if (item is not StackableItem stack)
            throw new NotSupportedException(item.Key + " key item does not implement IStackableItem interface.");
        if (Recycler.CheckRoomForContent(item) is not RecycleResultEnum.Success and var rejection) return new(rejection);

        bool forcePut = item is ChestItem { ForcePut: true };
        int quantity = forcePut ? stack.Count : Recycler.CalculateRecycleQuantity(stack);
        if (quantity < 1 && !args.Force) return new(RecycleResultEnum.NotEnoughResourcesSpace);

        quantity = Math.Max(quantity, 1);
        InventoryChangeDelta yield = Recycler.YieldOf(stack, quantity);
        Item recycled = modelPlayer.Inventory.Take(item.Id, quantity, out ItemsHolder.TakeResult taken);
        return FinishRecycling([recycled], taken, yield, forcePut);
    }

    [RemotingMethod(nameof(Calls.RecycleByRarity))]
    public Msg.RecycleResponse RecycleByRarity(Msg.RecycleByRarityArgs args)
    {
        ItemsHolder equipment = modelPlayer.Inventory.EquipmentInventory;
        Item[] recycled = [.. equipment.Items.Cast<EquipmentItem>().Where(item => (int)item.Rarity <= args.Rarity && !item.IsLocked)];
        var yield = InventoryChangeDelta.Join([.. recycled.Select(item => Recycler.YieldOf(item, 1))]);
        if (!args.Force && !Recycler.CanFitRecycleResult(yield)) return new(RecycleResultEnum.NotEnoughResourcesSpace);

        return FinishRecycling(recycled, modelPlayer.Inventory.TakeAll(recycled), yield, forcePut: false);
    }

    private Item GetHeldItem(ulong itemId, string kind = "item") =>
        modelPlayer.Inventory.Contains(itemId)
            ? modelPlayer.Inventory.Get(itemId)
            : throw new InvalidOperationException($"There is no {itemId} {kind} in inventory.");

    private Msg.RecycleResponse FinishRecycling(Item[] recycled, ItemsHolder.TakeResult taken, InventoryChangeDelta yield, bool forcePut)
    {
        // For display, the client gets the recycled items and the new ones, not the stacks to which they were added.
        var shown = new Msg.ItemsHolderChangeMessage(
            ItemMessageFactory.Create(yield.Items, stuff), ItemMessageFactory.Create(recycled, stuff), []);
        Recycler.Received received = Recycler.ProcessRecycleResult(yield, forcePut);
        RequestCheckpoint(); // without this save, the same chest could contain different items after a crash

        return new Msg.RecycleResponse(
            ItemsHolderChangeMessageFactory.Create(stuff, taken, received.Items),
            shown,
            received.Resources.ChangedResources.Select(pair => KeyValuePair.Create((int)pair.Key, pair.Value)),
            received.Currencies.ChangedCurrencies.Select(pair => KeyValuePair.Create((int)pair.Key, pair.Value)),
            received.Resources.AddedResources.Select(pair => KeyValuePair.Create((int)pair.Key, pair.Value)),
            received.Currencies.AddedCurrencies.Select(pair => KeyValuePair.Create((int)pair.Key, pair.Value)),
            [.. yield.Drawings.Select(Msg.DrawingMessageFactory.Create)]);
    }
}

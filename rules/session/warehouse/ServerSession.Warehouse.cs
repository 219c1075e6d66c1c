/*
 * Locks, unlocks and destroys items in the player's warehouse, sells extra capacity and builds the
 * message that describes the warehouse. The remote methods first look up or check the item through
 * GetLockable or RequireDestroyable, which throw on a bad request, and then change
 * modelPlayer.Inventory. Locking and unlocking answer with a push, while destroying and expanding
 * return their response. Both kinds of expansion meet in Expand, which charges the wallet and sets
 * the new capacity.
 */
using Google.Protobuf.Collections;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.LockItem))]
    public void LockItem(Msg.LockItemArgs args)
    {
        ILockableItem item = GetLockable(args.ItemId);
        item.Lock();
        // IsLocked is read back from the item after the change, so the client gets the resulting
        // state and not the requested one.
        Send(Pushes.LockItemResponse, new Msg.LockItemResponse(item.Id, item.IsLocked));
    }

    [RemotingMethod(nameof(Calls.UnlockItem))]
    public void UnlockItem(Msg.UnlockItemArgs args)
    {
        ILockableItem item = GetLockable(args.ItemId);
        item.Unlock();
        Send(Pushes.UnlockItemResponse, new Msg.UnlockItemResponse(item.Id, item.IsLocked));
    }

    [RemotingMethod(nameof(Calls.DestroyItem))]
    public Msg.DestroyItemResponse DestroyItem(Msg.DestroyItemRequest request)
    {
        // Must come before TakeOne, which already changes the inventory. An exception here leaves
        // the item where it is.
        RequireDestroyable(request.ItemId, nameof(DestroyItem), stacksOnly: false);

        modelPlayer.Inventory.TakeOne(request.ItemId, out ItemsHolder.TakeResult taken);
        return new Msg.DestroyItemResponse(ItemsHolderChangeMessageFactory.Create(stuff, taken));
    }

    [RemotingMethod(nameof(Calls.DestroyItems))]
    public Msg.DestroyItemsResponse DestroyItems(Msg.DestroyItemsRequest request)
    {
        // Stricter than DestroyItem: the item must also be stackable.
        RequireDestroyable(request.ItemId, nameof(DestroyItems), stacksOnly: true);

        modelPlayer.Inventory.Take(request.ItemId, out ItemsHolder.TakeResult taken);
        return new Msg.DestroyItemsResponse(ItemsHolderChangeMessageFactory.Create(stuff, taken));
    }

    /// <summary>
    /// The remote call has no parameter and buys exactly one step. Server code that needs several
    /// steps at once uses the internal overload.
    /// </summary>
    [RemotingMethod(nameof(Calls.ExpandEquipmentInventory))]
    public Msg.ExpandInventoryResponse ExpandEquipmentInventory() => ExpandEquipmentInventory(1);

    [RemotingMethod(nameof(Calls.ExpandGeneralInventory))]
    public Msg.ExpandInventoryResponse ExpandGeneralInventory() => ExpandGeneralInventory(1);

    internal Msg.ExpandInventoryResponse ExpandEquipmentInventory(int upgradesQuantity) =>
        Expand(modelPlayer.Inventory.EquipmentInventory, InventoryState.Equipment, upgradesQuantity, nameof(ExpandEquipmentInventory));

    internal Msg.ExpandInventoryResponse ExpandGeneralInventory(int amount) =>
        Expand(modelPlayer.Inventory.GeneralInventory, InventoryState.General, amount, nameof(ExpandGeneralInventory));

    /// <summary>The price for one step of expanding a tab of the warehouse. It is the same for each tab and each step.</summary>
    private Price GetInventoryItemsHolderExpansionPrice()
    {
        // Needs exactly one matching row, because Single throws on none or several. As
        // GetWarehouse also asks for this price, a faulty row breaks the warehouse message as well
        // as the expansion.
        StuffService service = stuff.Get<StuffService>().WithKey(ServiceTypeEnum.storageupgrade).Single();
        return new Price(new CurrencyPriceUnit(Enum.Parse<CurrencyEnum>(service.Type), service.Cost));
    }

    private Msg.Inventory GetWarehouse()
    {
        Inventory inventory = modelPlayer.Inventory;
        var warehouse = new Msg.Inventory
        {
            EquipmentInventoryCapacity = inventory.EquipmentInventory.Capacity,
            GeneralInventoryCapacity = inventory.GeneralInventory.Capacity,
            ExpandInventoryItemsHolderCapacityPrice = PriceMessageFactory.Create(GetInventoryItemsHolderExpansionPrice()),
            ExpandEquipmentInventoryItemsHolderCapacityAmount = stuff.GlobalVariables.Storage.CapacityStep,
            TalismanUpgradeExpResponse =
            {
                from row in stuff.Get<TalismanUpgradeExp>()
                select new Msg.TalismanUpgradeExpResponse((int)row.Rarity, row.EquipBaseExperience, row.TalismanBaseExperience),
            },
            RemainedExpPenalty = stuff.GlobalVariables.Talisman.RemainedExpPen,
        };

        // Filters by ItemType because a holder is looked up by kind but can contain items of other
        // kinds, which belong in a different list of the message.
        foreach (InventoryItemEnum kind in Enum.GetValues<InventoryItemEnum>())
            ItemsOf(kind).Add(ItemMessageFactory.Create(inventory.GetItemsHolder(kind).Items.Where(item => item.ItemType == kind), stuff));
        return warehouse;

        // Has no default arm, and the loop above passes in each value of InventoryItemEnum. A new
        // kind therefore needs an arm here, or GetWarehouse throws an exception.
        RepeatedField<Msg.Item> ItemsOf(InventoryItemEnum kind) => kind switch
        {
            InventoryItemEnum.Mod => warehouse.ModItems,
            InventoryItemEnum.Chest => warehouse.ChestItems,
            InventoryItemEnum.CraftItem => warehouse.CraftItems,
            InventoryItemEnum.Special => warehouse.QuestItems,
            InventoryItemEnum.Equipment => warehouse.EquipmentItems,
            InventoryItemEnum.Talisman => warehouse.TalismanItems,
            InventoryItemEnum.Contract => warehouse.ContractItems,
            InventoryItemEnum.Blueprint => warehouse.BlueprintItems,
            InventoryItemEnum.Nanite => warehouse.NaniteItems,
        };
    }

    /// <summary>
    /// Finds the item for LockItem and UnlockItem. The cast gives null for an item that can't be
    /// locked, which becomes an exception before anything changes.
    /// </summary>
    private ILockableItem GetLockable(ulong itemId)
    {
        Item item = modelPlayer.Inventory.Get(itemId);
        return item as ILockableItem ?? throw new InvalidOperationException($"[LockItem] {itemId}:`{item}` is not implement ILockableItem");
    }

    /// <summary>
    /// Throws at the first rule that the item breaks. Contains comes first, so that Get is called
    /// only for an existing id, and CanBeDestroyed comes last, because it needs the item as an
    /// IDestroyableItem. The request name goes into the message to show which call failed.
    /// </summary>
    private void RequireDestroyable(ulong itemId, string request, bool stacksOnly)
    {
        if (!modelPlayer.Inventory.Contains(itemId)) throw Rejection($"There is no {itemId} item in inventory.");
        if (modelPlayer.Inventory.Get(itemId) is not IDestroyableItem item) throw Rejection("Only destroyables are supported.");
        if (stacksOnly && item is not IStackableItem) throw Rejection("Only stackables are supported.");
        if (!item.CanBeDestroyed) throw Rejection("Item can`t be destroyed.");

        InvalidOperationException Rejection(string reason) => new($"{nameof(ServerSession)}.{request} {reason}");
    }

    private Msg.ExpandInventoryResponse Expand(LimitedItemsHolder holder, InventoryState tab, int steps, string request)
    {
        // The number of steps can come from a client.
        ArgumentOutOfRangeException.ThrowIfLessThan(steps, 1);
        Price price = GetInventoryItemsHolderExpansionPrice() * steps;
        if (!wallet.CanPay(price)) throw new ArgumentException($"[{request}] You dont have enough currency to pay");
        // Calculated before the payment, so that an overflow throws while the player still has his
        // currency. With a capacity of 50, a CapacityStep of 5 and 3 steps, the result is 65.
        int capacity = checked(holder.Capacity + steps * stuff.GlobalVariables.Storage.CapacityStep);

        wallet.Pay(price, $"{request} {steps} times");
        holder.SetCapacity(capacity, force: true);
        // Returns the price of all steps together and the new total capacity, not the increase.
        return new Msg.ExpandInventoryResponse(PriceMessageFactory.Create(price), (int)tab, capacity);
    }
}

/*
 * Crafts items and equipment from the recipes of the workshop, and previews the stats of
 * equipment. Both craft methods follow the same order: check the recipe, the funds and the room,
 * create the products, and only then let PayAndDeliver take the ingredients and add the products
 * to the inventory. Keep steps that can fail before PayAndDeliver, because it has no rollback.
 * Equipment also uses up the mods that are reserved in the workshop.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.CraftItem))]
    public Msg.CraftItemResponse CraftItem(Msg.CraftItemRequest craftItemRequest)
    {
        string key = craftItemRequest.DrawingKey;
        int count = craftItemRequest.Count;
        if (key == "") throw new ArgumentException(nameof(craftItemRequest));
        if (count < 1) throw new ArgumentException("craftItemRequest.Count must be positive.");

        // Throws an exception for an unknown key as well as for a locked recipe.
        IReceipt receipt = modelPlayer.Workshop.GetUnlockedReceipt(key);
        RequireIngredients(receipt);
        Price price = receipt.Price * count;
        wallet.RequireFunds(price);
        // Creates the products before the payment, so that an unsupported product or a full
        // warehouse costs the player nothing.
        Item[] products = MakeProducts((ItemProduct)receipt.Product, count, price);

        // The blacksmith gets experience only once, even if several items are crafted.
        Msg.ItemsHolderChangeMessage changes = PayAndDeliver(price, products, CalculateBlacksmithExp(receipt.Price));
        // Limits the loop to the capacity of the history. A count of 200 adds 50 entries.
        for (int i = 0; i < Math.Min(count, Workshop.CraftHistoryCapacity); i++)
            modelPlayer.Workshop.AddCraftHistoryLogEntry(key);
        return new Msg.CraftItemResponse(PriceMessageFactory.Create(price), changes);
    }

    [RemotingMethod(nameof(Calls.CraftEquipmentItem))]
    public Msg.CraftEquipmentItemReponse CraftEquipmentItem(Msg.CraftEquipmentItemArgs args)
    {
        RarityEnum rarity = RequireDrawingAndRarity(args.DrawingKey, args.Rarity, nameof(args));
        Workshop workshop = modelPlayer.Workshop;
        // Also checks that the rarity is unlocked and that the recipe can take all reserved mods.
        // The result can be a linked recipe with its own price, so the steps below use receipt and
        // not the requested key.
        IReceipt receipt = workshop.GetEquipmentReceipt(args.DrawingKey, rarity);
        RequireIngredients(receipt);
        wallet.RequireFunds(receipt.Price);
        RequireRoomAfterPaying(receipt.Price, InventoryItemEnum.Equipment, units: 1);

        // Calculated before the mods and ingredients are taken, so that a failed table lookup
        // loses nothing.
        int experience = CalculateBlacksmithExp(receipt.Price);
        string itemKey = ((ItemProduct)receipt.Product).ItemKey;
        // Must run before TakeReservedMods, because ReservedModKeys reads the slots that it
        // clears.
        Item product = itemFactory.CreateCommonEquipmentItem(
            itemKey, rarity, workshop.ReservedModKeys, workshop.Blacksmith.Level, modelPlayer.IdGenerator, random);

        // The mods are used up here and don't return to the warehouse. TakeReservedMods runs at
        // once and returns an array, so the slot numbers remain available for the response
        // although the workshop has been cleared.
        IEnumerable<int> usedSlots = workshop.TakeReservedMods().Select(slot => slot.Key);
        Msg.ItemsHolderChangeMessage changes = PayAndDeliver(receipt.Price, [product], experience);
        workshop.AddCraftHistoryLogEntry(receipt.Key, rarity);
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_equipment);
        return new Msg.CraftEquipmentItemReponse(PriceMessageFactory.Create(receipt.Price), changes, usedSlots);
    }

    [RemotingMethod(nameof(Calls.GetCraftingEquipmentItemStats))]
    public Msg.StatsIntervalsResponse GetCraftingEquipmentItemStats(Msg.GetCraftingEquipmentItemStatsRequest request)
    {
        RarityEnum rarity = RequireDrawingAndRarity(request.DrawingKey, request.Rarity, nameof(request));
        Workshop workshop = modelPlayer.Workshop;
        // Reads Receipts directly, so stats can be previewed for a locked recipe, too. Nothing is
        // taken or changed.
        var product = (ItemProduct)workshop.Receipts[request.DrawingKey].Product;

        return StatMessageFactory.Create(
            itemFactory.GetCommonEquipStatsInterval(product.ItemKey, workshop.ReservedModKeys, rarity, workshop.Blacksmith.Level));
    }

    /// <summary>
    /// Converts the number from the client without checking that the enum defines it. When
    /// crafting, a rarity without a recipe makes GetEquipmentReceipt throw an exception.
    /// </summary>
    private static RarityEnum RequireDrawingAndRarity(string drawingKey, int rarity, string parameterName)
    {
        if (drawingKey == "") throw new ArgumentException(parameterName);
        if (rarity == (int)RarityEnum.None) throw new ArgumentException("RarityEnum.None is not a rarity type actually", parameterName);
        return (RarityEnum)rarity;
    }

    // Throws an exception if the recipe has no ingredients, because players could craft it for free. Such a faulty table row does not
    // prevent the start of the host.
    private static void RequireIngredients(IReceipt receipt)
    {
        if (receipt.Price.PriceUnits.Count == 0) throw new InvalidOperationException($"The recipe of {receipt.Key} has no ingredients");
    }

    /// <summary>
    /// Creates the products without adding them to the inventory. Mods, materials and quest items
    /// become one item that holds the whole count, while unique equipment becomes separate items: a
    /// count of 3 gives one stack of 3 mods, but three pieces of equipment.
    /// </summary>
    private Item[] MakeProducts(ItemProduct product, int count, Price price)
    {
        string key = product.ItemKey;
        IdGenerator ids = modelPlayer.IdGenerator;
        switch (product)
        {
            case ModProduct:
                RequireRoomAfterPaying(price, InventoryItemEnum.Mod, count);
                return [itemFactory.CreateModItem(key, count, ids)];
            case CraftMaterialProduct:
                RequireRoomAfterPaying(price, InventoryItemEnum.CraftItem, count);
                return [itemFactory.CreateCraftMaterialItem(key, count, ids)];
            case QuestItemProduct:
                return [itemFactory.CreateQuestItem(key, count, ids)];
            case UniqueEquipmentProduct:
                RequireRoomAfterPaying(price, InventoryItemEnum.Equipment, count);
                int level = modelPlayer.Workshop.Blacksmith.Level;
                Random rolls = modelPlayer.Random;
                // The spread runs the query immediately, so all pieces exist before the payment.
                return [.. Enumerable.Range(0, count).Select(_ => itemFactory.CreateUniqueEquipmentItem(key, level, ids, rolls))];
            default:
                throw new NotSupportedException($"{product.GetType().FullName} is not supported");
        }
    }

    // Throws an exception if the products will not fit into the warehouse. The ingredients are removed first, so there may be enough space
    // although the warehouse is full now.
    private void RequireRoomAfterPaying(Price price, InventoryItemEnum kind, int units)
    {
        var holder = (LimitedItemsHolder)modelPlayer.Inventory.GetItemsHolder(kind);
        // Counts only ingredients that lie in the holder of the product, since others free no
        // space there. If 2 and 3 units come from this holder and 4 from another one, leaving is
        // 5.
        int leaving = price.PriceUnits.OfType<ItemPriceUnit>().Where(unit => holder.Contains(unit.ItemKey, 1)).Sum(unit => unit.Amount);
        holder.RequireRoom(units, leaving);
    }

    /// <summary>
    /// Pays first, because RequireRoomAfterPaying has counted on the space of the ingredients. The
    /// caller must have checked the funds and the room. The returned message combines both
    /// inventory changes.
    /// </summary>
    private Msg.ItemsHolderChangeMessage PayAndDeliver(Price price, Item[] products, int blacksmithExp)
    {
        wallet.Pay(price, "", out ItemsHolder.TakeResult paid);
        ItemsHolder.PutResult delivered = modelPlayer.Inventory.Put(products);
        AddBlacksmithExp(blacksmithExp);
        return ItemsHolderChangeMessageFactory.Create(stuff, delivered, paid);
    }
}

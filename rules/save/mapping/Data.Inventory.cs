using Google.Protobuf.Collections;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Inventory LoadInventory(Save.V16.Inventory record, IdGenerator idGenerator, ModelServices services)
    {
        Save.V16.Items items = Part(record.Items);
        IEnumerable<Save.V16.Item> all =
        [
            .. items.ModItems, .. items.ChestItems, .. items.CraftItems, .. items.ContractItems, .. items.BlueprintItems,
            .. items.NaniteItems, .. items.EquipmentItems, .. items.TalismanItems, .. items.QuestItems,
        ];
        return new Inventory(
            idGenerator, services.IngameEvents, ItemsFactory.GetItems(all, services.Stuff),
            record.EquipmentInventoryCapacity, record.GeneralInventoryCapacity);
    }

    private static Save.V16.Inventory StoreInventory(Inventory inventory, IEnumerable<ModItem> reservedMods)
    {
        var items = new Save.V16.Items();
        foreach (InventoryItemEnum kind in Enum.GetValues<InventoryItemEnum>())
            ShelfOf(kind).Add(ItemsFactory.GetItems(inventory.GetItemsHolder(kind).Items.Where(item => item.ItemType == kind)));

        // Saves mods that are reserved in the workshop as part of the warehouse, because the record has no field for reservations.
        foreach (ModItem mod in reservedMods)
        {
            if (items.ModItems.FirstOrDefault(stack => stack.Key == mod.Key) is { } stack) stack.Count += mod.Count;
            else items.ModItems.Add(ItemsFactory.GetItem(mod));
        }

        return new Save.V16.Inventory(items, inventory.EquipmentInventory.Capacity, inventory.GeneralInventory.Capacity);

        RepeatedField<Save.V16.Item> ShelfOf(InventoryItemEnum kind) => kind switch
        {
            InventoryItemEnum.Mod => items.ModItems,
            InventoryItemEnum.Chest => items.ChestItems,
            InventoryItemEnum.CraftItem => items.CraftItems,
            InventoryItemEnum.Contract => items.ContractItems,
            InventoryItemEnum.Blueprint => items.BlueprintItems,
            InventoryItemEnum.Nanite => items.NaniteItems,
            InventoryItemEnum.Equipment => items.EquipmentItems,
            InventoryItemEnum.Talisman => items.TalismanItems,
            InventoryItemEnum.Special => items.QuestItems,
        };
    }
}

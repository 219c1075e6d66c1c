using Google.Protobuf.Collections;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Inventory GetInventory(Save.V16.Inventory record, IdGenerator idGenerator, ModelServices services)
    {
        Save.V16.Items items = record.Items ?? new();
        return new Inventory(
            idGenerator, services.IngameEvents,
            Load<ModItem>(items.ModItems), Load<ChestItem>(items.ChestItems), Load<CraftItem>(items.CraftItems),
            Load<EquipmentItem>(items.EquipmentItems), Load<TalismanItem>(items.TalismanItems), Load<QuestItem>(items.QuestItems),
            Load<ContractItem>(items.ContractItems), Load<BlueprintItem>(items.BlueprintItems), Load<NaniteItem>(items.NaniteItems),
            record.EquipmentInventoryCapacity, record.GeneralInventoryCapacity);

        T[] Load<T>(IEnumerable<Save.V16.Item> list) where T : Item =>
            list.Select(item => (T)ItemsFactory.GetItem(item, services.Stuff)).ToArray();
    }

    private static Save.V16.Inventory GetInventory(Inventory inventory, IEnumerable<ModItem> reservedMods)
    {
        var items = new Save.V16.Items();
        foreach (InventoryItemEnum kind in Enum.GetValues<InventoryItemEnum>())
            ShelfOf(kind).Add(ItemsFactory.GetItems(inventory.GetItemsHolder(kind).Items.Where(item => item.ItemType == kind)));

        // The workshop's slots are not saved, so what lies in them at a checkpoint is written as if it were in the warehouse.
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

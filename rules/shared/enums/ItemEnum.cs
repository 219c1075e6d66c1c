namespace Brassfold.Cinderlot.Model;

/// <summary>The type of an item in messages and player records. Some numbers differ from <see cref="InventoryItemEnum"/>.</summary>
public enum ItemEnum
{
    CraftItem = 0,
    ModItem = 1,
    EquipmentItem = 2,
    QuestItem = 3,
    ChestItem = 4,
    TalismanItem = 5,
    ContractItem = 6,
    BlueprintItem = 7,
    NaniteItem = 8,
}

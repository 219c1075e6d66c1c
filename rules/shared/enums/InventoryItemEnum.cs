namespace Brassfold.Cinderlot.Model;

/// <summary>The type of an item in the warehouse. Special stands for quest items, consumables and books.</summary>
public enum InventoryItemEnum
{
    CraftItem = 0,
    Mod = 1,
    Equipment = 2,
    Talisman = 3,
    Special = 4,
    Chest = 5,
    Contract = 6,
    Blueprint = 7,
    Nanite = 8,
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a drop: an item, a currency, a resource, a design, a hero, or a table from which the drop is drawn.</summary>
public enum ItemDropType
{
    Currency = 0,
    CommonEquipment = 1,
    CraftItem = 2,
    Talisman = 3,
    Mod = 4,
    UniqueEquipment = 5,
    QuestItem = 6,
    Resources = 7,
    Chest = 8,
    Blueprint = 9,
    DTable = 10,
    Contract = 11,
    Nanite = 12,
    Drawing = 13,
    Character = 14,
}

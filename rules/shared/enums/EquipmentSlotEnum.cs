namespace Brassfold.Cinderlot.Model;

/// <summary>The slot in which a hero wears an item: weapon, armor, jewelry or talisman.</summary>
public enum EquipmentSlotEnum
{
    Weapon = 0,
    Armor = 1,
    Jewelry = 2,
    Talisman = 3,
}

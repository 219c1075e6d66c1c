namespace Brassfold.Cinderlot.Model.Shared;

public static class EquipmentSlots
{
    /// <summary>The equipment slots of a hero in the order of their index. Talismans have separate slots.</summary>
    public static IReadOnlyList<EquipmentSlotEnum> OfHero { get; } =
        [EquipmentSlotEnum.Armor, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Weapon];
}

namespace Brassfold.Cinderlot.Model.Shared;

public static class EquipmentSlots
{
    /// <summary>What a hero can wear besides his talismans, by the index of the slot.</summary>
    public static IReadOnlyList<EquipmentSlotEnum> OfHero { get; } =
        [EquipmentSlotEnum.Armor, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Jewelry, EquipmentSlotEnum.Weapon];
}

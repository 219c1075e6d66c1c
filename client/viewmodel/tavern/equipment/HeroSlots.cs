using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>Defines the slots of a hero and the items that fit into them.</summary>
public static class HeroSlots
{
    public static IReadOnlyList<EquipmentSlotEnum> Talismans { get; } = [EquipmentSlotEnum.Talisman, EquipmentSlotEnum.Talisman];

    /// <summary>Returns all slots that the hero can use, in the order in which they are filled automatically.</summary>
    public static IReadOnlyList<(EquipmentSlotEnum Slot, int Index)> Of(IHero hero) =>
    [
        .. EquipmentSlots.OfHero.Select((slot, index) => (slot, index)),
        .. Talismans.Take(hero.TalismanCount.Value).Select((slot, index) => (slot, index)),
    ];

    /// <summary>
    /// Returns whether the item fits into the slot. A weapon must match the hero's class. Armour, jewellery and talismans fit all heroes.
    /// </summary>
    public static bool Fits(IItem item, IHero hero, EquipmentSlotEnum slot) => item switch
    {
        ITalismanItem => slot == EquipmentSlotEnum.Talisman,
        IEquipmentItem gear => gear.Slot == slot && (slot != EquipmentSlotEnum.Weapon || gear.Type == hero.ClassWeapon),
        _ => false,
    };

    /// <summary>Whether the hero can wear one of the items in an empty slot of this type.</summary>
    public static bool CanFill(IHero hero, EquipmentSlotEnum slot, IEnumerable<IItem> items) => items.Any(item =>
        Fits(item, hero, slot) && (item is not IEquipmentItem offer || CanWear(hero, offer.Type, replacedId: null)));

    /// <summary>
    /// Returns whether the hero can wear equipment of this type. He can wear only one item of each type. The item with the ID <paramref
    /// name="replacedId"/> does not count, because the new item replaces it.
    /// </summary>
    public static bool CanWear(IHero hero, string type, ulong? replacedId) =>
        hero.Equipment.Values.All(gear => gear.Type != type || gear.Id == replacedId);
}

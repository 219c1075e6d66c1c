using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

/// <summary>A hero's slots by their index, and what fits into them.</summary>
public static class HeroSlots
{
    public static IReadOnlyList<EquipmentSlotEnum> Talismans { get; } = [EquipmentSlotEnum.Talisman, EquipmentSlotEnum.Talisman];

    /// <summary>All that the hero may fill, in the order in which he is dressed.</summary>
    public static IReadOnlyList<(EquipmentSlotEnum Slot, int Index)> Of(IHero hero) =>
    [
        .. EquipmentSlots.OfHero.Select((slot, index) => (slot, index)),
        .. Talismans.Take(hero.TalismanCount.Value).Select((slot, index) => (slot, index)),
    ];

    /// <summary>Armour, jewellery and talismans fit everybody; a weapon must be that of the hero's class.</summary>
    public static bool Fits(IItem item, IHero hero, EquipmentSlotEnum slot) => item switch
    {
        ITalismanItem => slot == EquipmentSlotEnum.Talisman,
        IEquipmentItem gear => gear.Slot == slot && (slot != EquipmentSlotEnum.Weapon || gear.Type == hero.ClassWeapon),
        _ => false,
    };

    /// <summary>Whether any of the items may go into an empty slot.</summary>
    public static bool CanFill(IHero hero, EquipmentSlotEnum slot, IEnumerable<IItem> items) => items.Any(item =>
        Fits(item, hero, slot) && (item is not IEquipmentItem offer || MayWear(hero, offer.Type, replacedId: null)));

    /// <summary>A hero wears no two pieces of one type, but one may replace its like.</summary>
    public static bool MayWear(IHero hero, string type, ulong? replacedId) =>
        hero.Equipment.Values.All(gear => gear.Type != type || gear.Id == replacedId);
}

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Returns the images for empty slots, which show the outline of a suitable item.</summary>
internal static class HeroSlotImages
{
    private const string Folder = "Textures/Tavern/ItemPlaceholders/";

    /// <returns>
    /// The outline of a suitable item, or null for the weapon slot while no hero is selected, because the hero's class is then unknown.
    /// </returns>
    public static Sprite? Get(EquipmentSlotEnum slot, string classWeapon) => (slot, classWeapon) switch
    {
        (EquipmentSlotEnum.Weapon, "") => null,
        (EquipmentSlotEnum.Weapon, _) => Helper.GetSprite(Folder + classWeapon),
        _ => Helper.GetSprite(Folder + "placeholder_" + slot.LowerName()),
    };
}

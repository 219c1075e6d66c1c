namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>What an empty slot shows: the outline of the thing that belongs there.</summary>
internal static class HeroSlotPictures
{
    private const string Folder = "Textures/Tavern/ItemPlaceholders/";

    /// <returns>Null for the weapon of nobody: before a hero is chosen, his class is unknown.</returns>
    public static Sprite? Get(EquipmentSlotEnum slot, string classWeapon) => (slot, classWeapon) switch
    {
        (EquipmentSlotEnum.Weapon, "") => null,
        (EquipmentSlotEnum.Weapon, _) => Helper.GetSprite(Folder + classWeapon),
        _ => Helper.GetSprite(Folder + "placeholder_" + slot.LowerName()),
    };
}

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>What an empty slot shows: the outline of the thing that belongs there.</summary>
internal static class HeroSlotPictures
{
    private const string Folder = "Textures/Tavern/ItemPlaceholders/";

    public static Sprite Get(EquipmentSlotEnum slot, string classWeapon) =>
        Helper.GetSprite(Folder + (slot == EquipmentSlotEnum.Weapon ? classWeapon : "placeholder_" + slot.LowerName()));
}

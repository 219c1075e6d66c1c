namespace Brassfold.Cinderlot.Model;

/// <summary>The category of a design in the workshop.</summary>
public enum DrawingTypeEnum
{
    Weapon = 0,
    Armor = 1,
    Accessory = 2,
    Special = 3,
    Mod = 4,
    Material = 5,
    Blueprint = 6,
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The category in which the workshop displays a recipe.</summary>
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

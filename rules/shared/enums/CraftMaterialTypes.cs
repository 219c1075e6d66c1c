namespace Brassfold.Cinderlot.Model;

/// <summary>A group of crafting materials, such as leather or handles.</summary>
public enum CraftMaterialTypes
{
    Armorplate = 0,
    Cloth = 1,
    Leather = 2,
    Barrel = 3,
    Handle = 4,
    Compressor = 5,
    Modbase = 6,
    TechCloth = 7,
}

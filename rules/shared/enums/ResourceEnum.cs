namespace Brassfold.Cinderlot.Model;

/// <summary>A resource. <see cref="Shared.OwnedResources"/> defines which of them players can own.</summary>
public enum ResourceEnum
{
    None = 0,
    Fuel = 1,
    Scrap = 2,
    Parts = 3,
    ElectronicParts = 4,
    RareOre = 5,
    Pickaxe = 6,
    Binoculars = 7,
    Tent = 8,
    Teleport = 9,
    ArenaInterst = 10,
}

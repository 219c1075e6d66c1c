namespace Brassfold.Cinderlot.Model;

/// <summary>The group to which a talisman belongs. Talismans in the group Unique are locked from the beginning.</summary>
public enum TalismanGroup
{
    None = 0,
    Unique = 1,
    SergantStar = 2,
    Gamepad = 3,
    HordeMask = 4,
    Lighter = 5,
    ZzaperCond = 6,
    DemoDuck = 7,
    HordeAmulet = 8,
    BeastmasterBone = 9,
    Flashgrenade = 10,
    NewageHead = 11,
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a bonus on equipment.</summary>
public enum EquipmentBonusType
{
    CharacterStat = 0,
    Perk = 1,
}

namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a bonus on equipment: a higher stat or a perk.</summary>
public enum EquipmentBonusType
{
    CharacterStat = 0,
    Perk = 1,
}

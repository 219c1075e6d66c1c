namespace Brassfold.Cinderlot.Model;

/// <summary>What a bonus of an equipment item grants.</summary>
public enum EquipmentBonusType
{
    CharacterStat = 0,
    Perk = 1,
}

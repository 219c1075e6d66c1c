namespace Brassfold.Cinderlot.Model;

/// <summary>What a bonus of a talisman grants.</summary>
public enum TalismanBonusTypeEnum
{
    CharacterStat = 0,
    Perk = 1,
}

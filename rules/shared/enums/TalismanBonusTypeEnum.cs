namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a talisman's bonus.</summary>
public enum TalismanBonusTypeEnum
{
    CharacterStat = 0,
    Perk = 1,
}

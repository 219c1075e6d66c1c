namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a talisman's bonus: a higher stat or a perk.</summary>
public enum TalismanBonusTypeEnum
{
    CharacterStat = 0,
    Perk = 1,
}

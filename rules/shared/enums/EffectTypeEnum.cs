namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a skill effect, such as damage, a buff or a taunt.</summary>
public enum EffectTypeEnum
{
    Dmg_Instant = 0,
    Dmg_Timed = 1,
    Buff = 2,
    Debuff = 3,
    Heal_Instant = 4,
    Heal_Timed = 5,
    Taunt = 6,
    SlowedOnce = 7,
    Cleanse = 8,
    SpeededOnce = 9,
    Mark = 10,
    Ward = 11,
    SerialStrike = 12,
    Missed = 13,
    Confusion = 14,
    None = 15,
}

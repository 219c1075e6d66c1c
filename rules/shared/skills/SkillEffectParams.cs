namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The factors with which the amount or length of an effect is calculated from the sender's stats.</summary>
public sealed class SkillEffectParams(decimal weaponPowerMulti, StatType stat, decimal multi, decimal baseValue)
{
    public decimal WeaponPowerMulti { get; } = weaponPowerMulti;

    public StatType Stat { get; } = stat;

    public decimal StatMultiplier { get; } = multi;

    public decimal BaseValue { get; } = baseValue;
}

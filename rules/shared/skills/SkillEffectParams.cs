namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The terms from which a caster's stats give the amount or the length of an effect.</summary>
public sealed class SkillEffectParams(decimal weaponPowerMulti, StatType stat, decimal multi, decimal baseValue)
{
    public decimal WeaponPowerMulti { get; } = weaponPowerMulti;

    public StatType Stat { get; } = stat;

    public decimal StatMultiplier { get; } = multi;

    public decimal BaseValue { get; } = baseValue;
}

namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The definition of one effect of a skill, from which the effects on its targets are created.</summary>
public sealed class SkillEffect(
    string key,
    string personalEffectVFX,
    SkillTargetEnum skillTarget,
    TargetAmountEnum targetAmount,
    EffectTypeEnum effectType,
    StatType damageType,
    decimal hitChance,
    decimal critChance,
    SkillEffectParams amount,
    SkillEffectParams length,
    EffectReleaseTime releaseTime,
    HitChanceMath hitChanceMath)
{
    public string Key { get; } = key;

    public string PersonalEffectVFX { get; } = personalEffectVFX;

    public SkillTargetEnum SkillTarget { get; } = skillTarget;

    public TargetAmountEnum TargetAmount { get; } = targetAmount;

    public EffectTypeEnum EffectType { get; } = effectType;

    /// <summary>The type of damage. For a buff or debuff, the stat that it changes.</summary>
    public StatType DamageType { get; } = damageType;

    public decimal HitChance { get; } = hitChance;

    public decimal CritChance { get; } = critChance;

    public SkillEffectParams Amount { get; } = amount;

    /// <summary>The number of turns of a lasting effect, the charges of a ward, or the hits of a serial strike.</summary>
    public SkillEffectParams Length { get; } = length;

    public EffectReleaseTime ReleaseTime { get; } = releaseTime;

    public HitChanceMath HitChanceMath { get; } = hitChanceMath;
}

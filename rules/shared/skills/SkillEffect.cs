namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>One of the two things that a skill can do, as the designers describe it.</summary>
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

    /// <summary>The kind of damage; for a buff or a debuff, the stat that it changes.</summary>
    public StatType DamageType { get; } = damageType;

    public decimal HitChance { get; } = hitChance;

    public decimal CritChance { get; } = critChance;

    public SkillEffectParams Amount { get; } = amount;

    /// <summary>The turns that a lasting effect stays, the charges of a ward or the strikes of a serial strike.</summary>
    public SkillEffectParams Length { get; } = length;

    public EffectReleaseTime ReleaseTime { get; } = releaseTime;

    public HitChanceMath HitChanceMath { get; } = hitChanceMath;
}

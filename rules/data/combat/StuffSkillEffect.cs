namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What one effect of a skill does, to whom and for how long.</summary>
public sealed class StuffSkillEffect : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string PersonalEffectVFX { get; init; } = "";
    public SkillTargetEnum TargetType { get; init; }
    public TargetAmountEnum TargetAmount { get; init; }

    [DataName("TypeEffect")]
    public EffectTypeEnum EffectType { get; init; }

    [DataName("TypeDamage")]
    public StatType DamageType { get; init; }

    [DataName("ChanceHit")]
    public decimal HitChance { get; init; }

    [DataName("ChanceCrit")]
    public decimal CritChance { get; init; }

    public decimal WeaponPowerMulti { get; init; }
    public StatType AmountParam { get; init; }
    public decimal AmountMulti { get; init; }
    public decimal AmountBase { get; init; }
    public StatType LengthParam { get; init; }
    public decimal LengthMulti { get; init; }
    public decimal LengthBase { get; init; }
    public EffectReleaseTime ReleaseTime { get; init; }
    public HitChanceMath HitChanceMath { get; init; }
}

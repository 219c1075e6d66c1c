namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One effect of a skill, with its targets and its duration.</summary>
public sealed class StuffSkillEffect : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public string PersonalEffectVFX { get; init; } = "";
    public SkillTargetEnum TargetType { get; init; }
    public TargetAmountEnum TargetAmount { get; init; }

    [DataName("TypeEffect")]
    public EffectTypeEnum EffectType { get; init; }

    /// <summary>The resistance that reduces the damage. For a buff, the stat that it changes.</summary>
    [DataName("TypeDamage")]
    public StatType DamageType { get; init; }

    /// <summary>
    /// The chance in percent, without accuracy and evasion. It may be negative, because accuracy can compensate for this.
    /// </summary>
    [DataName("ChanceHit"), Within(1, MayBeNegative = true)]
    public decimal HitChance { get; init; }

    /// <summary>The chance in percent, without the chance of the creature itself. A critical hit has twice the effect.</summary>
    [DataName("ChanceCrit")]
    public decimal CritChance { get; init; }

    /// <summary>The weapon power, multiplied by this value, is added to the amount.</summary>
    public decimal WeaponPowerMulti { get; init; }

    /// <summary>The value of this stat, multiplied by <see cref="AmountMulti"/>, is added to the amount.</summary>
    public StatType AmountParam { get; init; }

    public decimal AmountMulti { get; init; }

    /// <summary>The fixed part of the amount.</summary>
    public decimal AmountBase { get; init; }

    /// <summary>The value of this stat, multiplied by <see cref="LengthMulti"/>, is added to the number of turns.</summary>
    public StatType LengthParam { get; init; }

    public decimal LengthMulti { get; init; }

    /// <summary>The fixed part of the number of turns.</summary>
    public decimal LengthBase { get; init; }

    /// <summary>For a lasting effect, the moment in the turn of the affected creature at which it acts.</summary>
    public EffectReleaseTime ReleaseTime { get; init; }

    /// <summary>
    /// Whether the target can dodge. With <see cref="HitChanceMath.None"/>, accuracy and evasion do not change the hit chance.
    /// </summary>
    public HitChanceMath HitChanceMath { get; init; }
}
